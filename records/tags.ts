/** The distinct tags of objects or files, in the order in which they first appear. Blanks and case are part of a tag. */
export function getObjectTags(records: readonly { readonly tags?: string | null }[] | null | undefined): string[] {
  return [...new Set((records ?? []).flatMap(({ tags }) => (tags ? tags.split(',') : [])))];
}
