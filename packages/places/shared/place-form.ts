import { computed, inject } from '@angular/core';
import { max, min, type SchemaFn } from '@angular/forms/signals';
import { required } from '@velko/core/forms/required';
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

/** What the form of a place is made of, in the administration and for visitors. `place-fields` draws it. */
export function placeForm(place: () => Place, typesOfMap: () => readonly PlaceType[]) {
  const service = inject(PlaceService);
  /** What can be chosen. The place's own type is there even while the others are not. */
  const types = computed(() => {
    const [all, own] = [typesOfMap(), place().placeType];
    return !own || all.some(({ placeTypeId }) => placeTypeId === own.placeTypeId) ? all : [...all, own];
  });
  const rules: SchemaFn<PlaceValues> = (fields) => {
    required(fields.name);
    for (const [field, limit] of [[fields.latitude, 90] as const, [fields.longitude, 180] as const]) {
      required(field);
      min(field, -limit);
      max(field, limit);
    }
  };
  return {
    types,
    rules,
    stored: (): PlaceValues => ({
      name: place().name,
      description: place().description ?? '',
      placeTypeId: place().placeType?.placeTypeId ?? NO_TYPE,
      latitude: place().latitude,
      longitude: place().longitude,
      tags: place().tags ?? '',
      targetAppletObjectUrl: place().targetAppletObjectUrl ?? null,
    }),
    save: async (values: PlaceValues): Promise<Place> => {
      const { placeId, placeGuid, mapId } = place();
      const placeType = types().find(({ placeTypeId }) => placeTypeId === values.placeTypeId) ?? null;
      const placeTypeId = placeType?.placeTypeId ?? null;
      const stored = await service.save({ mapId, placeId, placeGuid, ...values, placeTypeId, mapMarker: null });
      return { ...place(), ...stored, placeType };
    },
    created: 'widget-place-editor.component.ts.The place has been created',
    saved: 'widget-place-editor.component.ts.The place has been saved',
  };
}
