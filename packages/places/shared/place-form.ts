import { computed, inject, type Signal } from '@angular/core';
import { max, min, required } from '@angular/forms/signals';
import { savedForm, type SavedForm } from '@velko/core/panes/saved-form';
import type { Place, PlaceType } from '@velko/records/map';
import { PlaceService } from './place.service';

/** The type's id in the form, for places of none. */
export const NO_TYPE = 0;
export interface PlaceValues {
  name: string;
  description: string;
  placeTypeId: number;
  latitude: number;
  longitude: number;
  tags: string;
  targetAppletObjectUrl: string | null;
}
export interface PlaceForm extends SavedForm<PlaceValues> {
  /** What can be chosen. The place's own type is there even while the others are not. */
  readonly types: Signal<readonly PlaceType[]>;
}
interface Options {
  /** As for `savedForm`: what was typed belongs to this one. */
  readonly record: () => unknown;
  /** The place; one with the id 0 is made by the first save. */
  readonly place: () => Place;
  /** Those of its map. */
  readonly types: () => readonly PlaceType[];
  /** Takes the stored place, with its type. */
  readonly stored: (place: Place) => void;
  /** Where a save leads to. */
  readonly saved?: () => unknown;
}

/** The form of a place, which `place-fields` draws: in the administration and for visitors. */
export function placeForm({ record, place, stored, saved, ...options }: Options): PlaceForm {
  const service = inject(PlaceService);
  const types = computed(() => {
    const [all, own] = [options.types(), place().placeType];
    return !own || all.some(({ placeTypeId }) => placeTypeId === own.placeTypeId) ? all : [...all, own];
  });
  const form = savedForm<PlaceValues>({
    record,
    refresh: async () => {
      if (place().placeId) stored(await service.getPlace(place().placeGuid));
    },
    stored: () => ({
      name: place().name,
      description: place().description ?? '',
      placeTypeId: place().placeType?.placeTypeId ?? NO_TYPE,
      latitude: place().latitude,
      longitude: place().longitude,
      tags: place().tags ?? '',
      targetAppletObjectUrl: place().targetAppletObjectUrl ?? null,
    }),
    rules: (fields) => {
      required(fields.name);
      for (const [field, limit] of [[fields.latitude, 90] as const, [fields.longitude, 180] as const]) {
        required(field);
        min(field, -limit);
        max(field, limit);
      }
    },
    save: async (values) => {
      const { placeId, placeGuid, mapId } = place();
      const placeType = types().find(({ placeTypeId }) => placeTypeId === values.placeTypeId) ?? null;
      const body = { mapId, placeId, ...values, placeTypeId: placeType?.placeTypeId ?? null, mapMarker: null };
      const answer = await (placeId ? service.putPlace({ ...body, placeGuid }) : service.postPlace(body));
      stored({ ...answer, placeType });
    },
    success: () =>
      place().placeId
        ? 'widget-place-editor.component.ts.The place has been saved'
        : 'widget-place-editor.component.ts.The place has been created',
    saved,
  });
  return { ...form, types };
}
