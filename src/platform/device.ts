/** Phones of the other kind run iOS. */
export const isAndroid = /Android/.test(navigator.userAgent)

export interface PhoneKind {
  model: string
  system: string
}

/** What newer browsers tell when they are asked. */
interface Hinting {
  userAgentData?: {
    platform: string
    getHighEntropyValues: (names: string[]) => Promise<{ model?: string; platformVersion?: string }>
  }
}

/** As far as the browser tells. */
export async function describePhone(): Promise<PhoneKind> {
  const { userAgentData } = navigator as Hinting
  const hints = await userAgentData?.getHighEntropyValues(['model', 'platformVersion']).catch(() => undefined)
  if (!hints?.model) return readUserAgent(navigator.userAgent)
  return { model: hints.model, system: `${userAgentData!.platform} ${hints.platformVersion}` }
}

const soldAs = { 'iPhone10,1': '(iPhone 8)', 'iPhone10,2': '(iPhone 8 Plus)' }

export function readUserAgent(text: string): PhoneKind {
  const [kind = '', system = '', model = ''] = /\(([^)]*)/.exec(text)?.[1]?.split('; ') ?? []
  if (system.startsWith('Android')) return { model: model.replace(/ Build.*/, ''), system }
  const name = Object.entries(soldAs).find(([code]) => kind.includes(code))?.[1] ?? ''
  return { model: kind + name, system: /OS [\d_]+/.exec(system)?.[0].replaceAll('_', '.') ?? system }
}
