/** Keeps the whole app on the phone, for starts without a network, where the browser and a secure address allow it. */
export function holdVersion(): void {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return
  if (document.readyState === 'complete') hold()
  else addEventListener('load', hold)
}

function hold(): void {
  void fetchVersion()
  // A phone that runs out of space removes the data of other pages first.
  void navigator.storage?.persist?.()
}

/** A weak network breaks it off. It goes on a little later: whoever is in a basement by then can't start the app without. */
async function fetchVersion(): Promise<void> {
  const goOnLater = () => setTimeout(fetchVersion, 30_000)
  try {
    const { installing, active } = await navigator.serviceWorker.register('./serviceWorker.js')
    installing?.addEventListener('statechange', () => {
      if (installing.state === 'redundant' && !active) goOnLater()
    })
  } catch (error) {
    console.warn('Not held on the phone', error)
    goOnLater()
  }
}
