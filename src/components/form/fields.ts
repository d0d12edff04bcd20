// A form as data: `useFields.ts` has an example.

import type { InputHTMLAttributes } from 'vue'
import type PhotoField from '../photos/PhotoField.vue'

export interface FormPlan<Form> {
  /** From top to bottom; false where the form doesn't have one: `isOwner && { kind: 'line', ... }`. */
  fields: (Field<Form> | false)[]
  /** In their order: the user is told the first that doesn't pass, and nothing is sent. */
  checks?: (Check<Form> | false)[]
  /** How the user is told, unless a check says otherwise. */
  telling?: Telling
}

/** What must hold of a field, and what the user is told where it doesn't; the field is marked then, also without a text. */
export type Check<Form> = [of: keyof Form & string, passes: unknown, otherwise: string, telling?: Telling]

/** Those that don't hold, in their order. */
export function failedChecks<Form>(checks: FormPlan<Form>['checks'] = []): Check<Form>[] {
  return checks.filter(check => check !== false).filter(([, passes]) => !passes)
}

export interface Telling {
  /** A toast of so many milliseconds in place of an alert. */
  toast?: number
  /** Of the alert. */
  title?: string
  button?: string
}

/** `of` is the property of the form that a field shows and changes. */
export type Field<Form> = RowField<Form> | CardField<Form> | Heading

/** Stands above the card that begins with the next field. */
interface Heading {
  kind: 'heading'
  name: string
}

/** Those that follow one another share a card. */
export type RowField<Form> =
  | { kind: 'fact'; name: string; value?: string | number }
  | (Labelled & Line & { kind: 'line'; of: Holding<Form, string> })
  | (Labelled & Chosen & { kind: 'choice'; of: Holding<Form, string>; choose: () => unknown })
  | (Labelled & Chosen & { kind: 'choice'; of: keyof Form & string; choose: () => unknown; value: string })
  | (Labelled & Chosen & Day & { kind: 'date'; of: Holding<Form, string> })
  | { kind: 'switch'; of: Holding<Form, boolean>; name: string }
  /** A few values, all in sight, of which one is chosen. */
  | (Labelled & {
      kind: 'options'
      of: Holding<Form, string>
      options: { text: string; value: string }[]
      /** What else a tap does, also one on the value that is chosen already. */
      choose?: (value: string) => unknown
    })
  /** The screen draws it, in the slot of this name. */
  | { kind: 'own'; name: string }

/** Each has a card of its own. */
export type CardField<Form> =
  | (Partial<Labelled> & Text & { kind: 'text'; of: Holding<Form, string> })
  | (Partial<Labelled> & {
      kind: 'stars'
      of: Holding<Form, number>
      /** No word says what they mean. */
      wordless?: boolean
    })
  | (Partial<Labelled> &
      PhotoOptions & {
        kind: 'photos'
        of: Holding<Form, string[]>
        /** Holds those that came from the album. */
        fromAlbum?: Holding<Form, string[]>
      })

interface Labelled {
  name: string
  /** Gives the name its star; a check says what happens without a value. */
  required?: boolean
  /** Stands smaller behind the name. */
  note?: string
}

interface Line {
  hint?: string
  /** The most characters that it takes. */
  limit?: number
  /** Shows how many there are. */
  counted?: boolean
  /** What kind of text it is: `{ type: 'password' }`, `{ inputmode: 'numeric' }`. The slot called like `of` stands at its end. */
  input?: InputHTMLAttributes
}

interface Text {
  hint?: string
  /** The most characters that it takes: 50 unless it says otherwise, 0 for any number. */
  limit?: number
  /** Takes more, so that a long text can be shortened: a check keeps it from going. */
  overrun?: boolean
  /** Shows how many there are. */
  counted?: boolean
  /** An alert says so each time the limit is reached. */
  fullText?: string
}

interface Chosen {
  /** What stands there, where it isn't the property itself. */
  value?: string
  /** Stands there while there is no value. */
  hint?: string
  /** The value is a path, as 一期>1#楼: it keeps to one line, and to its end. */
  path?: boolean
  /** Nothing can be chosen. */
  locked?: boolean
}

interface Day {
  /** Where the picker opens while the day in the field isn't the place to begin. */
  opensOn?: string
  /** Any other day is too early. */
  takes?: (day: string) => boolean
}

type PhotoOptions = Omit<InstanceType<typeof PhotoField>['$props'], 'modelValue' | 'fromAlbum'>

/** The names of the properties that hold such a value; what is unknown may. */
type Holding<Form, Value> = {
  [Name in keyof Form]-?: unknown extends Form[Name]
    ? Name
    : [Value, Form[Name]] extends [Form[Name], Value | undefined]
      ? Name
      : never
}[keyof Form] &
  string
