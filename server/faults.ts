// Faults to order, so that the app can be tried with a network and a server that fail:
//
//   POST /sample/faults { "address": "message/listinfo", "delay": 3000 }
//
// `address` is a part of the request's path. A fault holds for `times` requests, or until DELETE /sample/faults.

export interface Fault {
  address: string
  /** Milliseconds before the answer. */
  delay?: number
  /** Never answers. */
  silent?: boolean
  /** The connection breaks before the request has arrived. */
  cut?: boolean
  /** An HTML error page with this headline. */
  html?: string
  /** An answer with this `result` and `desc` in place of the operation's own. */
  result?: string
  desc?: string
  /** The login has expired: by `result` "403", or by the text alone. */
  expired?: 'result' | 'desc'
  /** The operation is carried out, but its answer gets lost: the connection breaks, or with `silent` stays open. */
  lost?: boolean
  times?: number
}

export class Faults {
  private faults: Fault[] = []

  order(fault: Fault): void {
    this.faults.push({ ...fault })
  }

  clear(): void {
    this.faults = []
  }

  /** The fault that this request meets, if any. */
  take(path: string): Partial<Fault> | undefined {
    const fault = this.faults.find(({ address, times = 1 }) => times > 0 && path.includes(address))
    if (fault?.times !== undefined) fault.times--
    return fault
  }
}
