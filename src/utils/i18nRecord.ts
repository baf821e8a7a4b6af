/** The texts of a service's record in several languages; its last field is none of them. */
export const arrayFromi18nstring = (
  record: Record<string, string | null | undefined>,
  isLowerCase = false,
): string[] =>
  Object.values(record)
    .slice(0, -1)
    .filter((text) => text != null)
    .map((text) => (isLowerCase ? text.toLowerCase() : text));
