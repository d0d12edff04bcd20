// The project with 30,000 rooms, from the tap to "synchronised": what the network, the phone and its database each take.

export default async ({ phone }) => {
  const sgy = await phone('sgy', { projects: ['云栖花园'] })
  await sgy.open('myProjectList', { flag: 2 })
  await sgy.page.locator('.fold', { hasText: '西岭公司' }).first().tap()
  const [request, { total, database, frame }] = await Promise.all([
    sgy.page.waitForEvent('requestfinished', request => request.url().includes('dataInProject')),
    sgy.page.evaluate(download, '千帆新城'),
  ])
  const network = request.timing().responseEnd
  return [
    { what: 'A project with 30,000 rooms is there', value: total, unit: 'ms' },
    { what: '  of that the network', value: network, unit: 'ms' },
    { what: '  of that the database', value: database, unit: 'ms' },
    { what: '  of that reading the answer', value: total - network - database, unit: 'ms' },
    { what: '  the longest frame meanwhile', value: frame, unit: 'ms', goal: 100 },
  ]
}

async function download(name) {
  const row = [...document.querySelectorAll('.project')].find(({ textContent }) => textContent.includes(name))

  // The longest job of the database is the one with the rooms.
  let database = 0
  const { postMessage } = Worker.prototype
  Worker.prototype.postMessage = function (question, ...more) {
    const start = performance.now()
    const receive = ({ data }) => {
      if (data.id !== question.id || 'progress' in data) return
      this.removeEventListener('message', receive)
      if (question.name === 'run') database = Math.max(database, performance.now() - start)
    }
    this.addEventListener('message', receive)
    return postMessage.call(this, question, ...more)
  }

  // What keeps the page from drawing.
  let frame = 0
  const observer = new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) frame = Math.max(frame, duration)
  })
  observer.observe({ type: 'longtask' })

  const start = performance.now()
  row.querySelector('.download').click()
  while (!row.querySelector('.done')) await new Promise(requestAnimationFrame)
  return { total: performance.now() - start, database, frame }
}
