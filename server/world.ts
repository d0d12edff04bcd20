// Everything that one sample server knows, in memory.

import { randomUUID } from 'node:crypto'
import { formatDate } from '../src/core/texts/dates'
import { people, type Person } from './people'

export interface ServerSettings {
  passwordKey: string
  signingKey: string
  outsideHosts: string[]
  hongKongCompany: string
}

export class World {
  readonly people: Person[] = structuredClone(people)
  private readonly tokens = new Map<string, { person: Person; until: number }>()
  private readonly parts = new Map<unknown, unknown>()

  constructor(
    readonly settings: ServerSettings,
    /** The seed is made around this moment. */
    readonly now: () => number,
    /** How long a token holds, in milliseconds. */
    public tokenLife = 8 * 3600_000,
  ) {}

  findPerson(accountOrMobile: unknown): Person | undefined {
    return this.people.find(({ account, mobile }) => [account, mobile].includes(String(accountOrMobile)))
  }

  giveToken(person: Person): string {
    const token = randomUUID()
    this.tokens.set(token, { person, until: this.now() + this.tokenLife })
    return token
  }

  personOf(token: unknown): Person | undefined {
    const known = this.tokens.get(String(token))
    return known && known.until > this.now() ? known.person : undefined
  }

  /** From now on every request with a token given so far is told that the login has expired. */
  expireTokens(): void {
    this.tokens.clear()
  }

  /** A date in the server's format, so many days from now. */
  date(days = 0, format = 'yyyy-MM-dd HH:mm:ss'): string {
    return formatDate(this.now() + days * 86_400_000, format)
  }

  /** How many days are left until a date; negative after it. */
  daysUntil(date: string): number {
    return Math.round((Date.parse(date.slice(0, 10)) - Date.parse(this.date(0, 'yyyy-MM-dd'))) / 86_400_000)
  }

  /** For `part`. */
  keep<T>(key: unknown, make: () => T): T {
    if (!this.parts.has(key)) this.parts.set(key, make())
    return this.parts.get(key) as T
  }
}

/** An area's own data, made when it is first asked for: `const todosOf = part(world => new Todos(world))`. */
export function part<T>(make: (world: World) => T): (world: World) => T {
  return world => world.keep(make, () => make(world))
}
