interface Tagged {
  /** Joined by ",". */
  readonly tags?: string | null;
}

/** The distinct tags of objects or files, in the order in which they first appear. Blanks and case are part of a tag. */
export function getObjectTags(records: readonly Tagged[] | null | undefined): string[] {
  return [...new Set((records ?? []).flatMap(({ tags }) => (tags ? tags.split(',') : [])))];
}

/** The objects or files that carry one of the tags; without tags all. */
export function withTags<T extends Tagged>(records: readonly T[], tags: readonly string[]): readonly T[] {
  return tags.length ? records.filter((record) => record.tags?.split(',').some((tag) => tags.includes(tag))) : records;
}
