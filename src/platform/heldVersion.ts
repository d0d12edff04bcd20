/** Keeps the whole app on the phone, for starts without a network, where the browser and a secure address allow it. */
export function holdVersion(): void {
  if (!import.meta.env.PROD || !('serviceWorker' in navigator)) return
  if (document.readyState === 'complete') hold()
  else addEventListener('load', hold)
}

function hold(): void {
  navigator.serviceWorker.register('./serviceWorker.js').catch(error => console.warn('Not held on the phone', error))
  // A phone that runs out of space removes the data of other pages first.
  void navigator.storage?.persist?.()
}
