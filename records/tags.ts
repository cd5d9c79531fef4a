interface Tagged {
  /** Joined by ",". */
  readonly tags?: string | null;
}

export const tagsOf = ({ tags }: Tagged): string[] => (tags ? tags.split(',') : []);

/** The distinct tags of objects or files, in the order in which they first appear. Blanks and case are part of a tag. */
export function getObjectTags(records: readonly Tagged[] | null | undefined): string[] {
  return [...new Set((records ?? []).flatMap(tagsOf))];
}

/** The objects or files that carry one of the tags; without tags all. */
export function withTags<T extends Tagged>(records: readonly T[], tags: readonly string[]): readonly T[] {
  return tags.length ? records.filter((record) => tagsOf(record).some((tag) => tags.includes(tag))) : records;
}
