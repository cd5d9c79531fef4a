import { inject, signal, type WritableSignal } from '@angular/core';
import { applyEach, schema } from '@angular/forms/signals';
import type { Field, FieldGroup } from '@velko/records/field';
import { DialogService } from '../dialogs/dialog.service';
import { required } from '../forms/required';

/** A group or a field that is not stored yet has an id below 0, which none has had before. */
let lastId = 0;
export const nextId = (): number => --lastId;

/** What a design must have before it can be saved. */
export const fieldGroupsRules = schema<FieldGroup[]>((groups) => {
  applyEach(groups, (group) => {
    required(group.name);
    required(group.sortOrder);
    applyEach(group.fields, (field) => {
      required(field.name);
      required(field.sortOrder);
    });
  });
});

interface Design {
  readonly fieldGroups: readonly FieldGroup[];
}
/** A save that takes fields away takes along whatever was filled in there. */
export function confirmLoss(): (design: Design, stored: Design) => Promise<boolean> {
  const dialogs = inject(DialogService);
  const idsOf = ({ fieldGroups }: Design) => fieldGroups.flatMap(({ fields }) => fields.map(({ fieldId }) => fieldId));
  return async (design, stored) => {
    const kept = new Set(idsOf(design));
    const title = 'field-designer.component.ts.Delete fields with all that was filled in there?';
    return idsOf(stored).every((id) => kept.has(id)) || dialogs.confirmDelete(title);
  };
}

/** Which group and which field of a design are open. Whoever owns the design keeps it, so that it outlives a tab. */
export interface OpenParts {
  readonly group: WritableSignal<number | undefined>;
  readonly field: WritableSignal<number | undefined>;
}
export const openParts = (): OpenParts => ({ group: signal(undefined), field: signal(undefined) });

/** The ids that a save has given to new groups and fields, by those that they had before. */
export function storedIds(sent: readonly FieldGroup[], stored: readonly FieldGroup[]): ReadonlyMap<number, number> {
  const ids = new Map<number, number>();
  const groups = pair(sent, stored, ({ fieldGroupId }) => fieldGroupId);
  for (const [group, storedGroup] of groups) {
    ids.set(group.fieldGroupId, storedGroup.fieldGroupId);
    for (const [field, { fieldId }] of pair(group.fields, storedGroup.fields, (each) => each.fieldId)) {
      ids.set(field.fieldId, fieldId);
    }
  }
  return ids;
}
/** Known ones are found by their ids, new ones by what they are called and where they stand. */
function pair<T extends Pick<Field | FieldGroup, 'name' | 'sortOrder'>>(
  sent: readonly T[],
  stored: readonly T[],
  idOf: (item: T) => number,
): (readonly [T, T])[] {
  const known = new Set(sent.map(idOf));
  const added = stored.filter((item) => !known.has(idOf(item)));
  return sent.flatMap((item) => {
    const isSame = (other: T) =>
      idOf(item) > 0 ? idOf(other) === idOf(item) : other.name === item.name && other.sortOrder === item.sortOrder;
    const found = (idOf(item) > 0 ? stored : added).find(isSame);
    if (found && idOf(item) < 0) added.splice(added.indexOf(found), 1);
    return found ? [[item, found] as const] : [];
  });
}

/** A design whose new groups and fields carry the ids of their stored records, so that no save makes them twice. */
export function withIds(groups: readonly FieldGroup[], ids: ReadonlyMap<number, number>): FieldGroup[] {
  return groups.map((group) => ({
    ...group,
    fieldGroupId: ids.get(group.fieldGroupId) ?? group.fieldGroupId,
    fields: group.fields.map((field) => ({ ...field, fieldId: ids.get(field.fieldId) ?? field.fieldId })),
  }));
}
