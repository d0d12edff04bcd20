const mark = 'kestrin-started'

/** Whether the user has opened the app now; a reload, and a return after the phone ended the page, go on where it was. */
export const isFreshStart = !sessionStorage.getItem(mark)

sessionStorage.setItem(mark, 'yes')
