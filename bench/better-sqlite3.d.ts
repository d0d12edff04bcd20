// What the measurements use of the package. `npm test` checks their types without installing what only they need.
declare module 'better-sqlite3' {
  export default class Database {
    constructor(file: string)
    exec(sql: string): this
    prepare(sql: string): { run(values: readonly unknown[]): unknown }
    transaction(run: () => void): () => void
    close(): this
  }
}
