/** "2031-04-09" as "09/04/2031". */
export const showDay = (day: string | undefined): string | undefined => day?.split('-').reverse().join('/');
