/** The five main windows in the order of the footer; log-out closes them all. */
export const mainWindows = ['todoList', 'workbench', 'moment', 'phoneList', 'personalCenter'] as const

export type MainWindowName = (typeof mainWindows)[number]
