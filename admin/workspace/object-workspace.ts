import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import { fieldSaver } from '@velko/core/panes/field-saver';
import type { AppletObject } from '@velko/records/applet-object';
import { AppletWorkspace } from './applet-workspace';

/**
 * The object that the member works on: its one current record. The panes read it here and change it with `save` only,
 * so that no pane's copy can undo another's. Each object detail has its own.
 */
@Injectable()
export class ObjectWorkspace {
  private readonly objectService = inject(AppletObjectService);
  private readonly applet = inject(AppletWorkspace).applet;

  /** From the address; a new object has none. */
  readonly guid = inject(ActivatedRoute).snapshot.params['appletObjectGuid'] as string | undefined;
  private readonly record = loaded(
    () => this.guid,
    (guid) => this.read(guid),
  );
  readonly reading: Pick<Loaded<unknown>, 'hasFailed' | 'reload' | 'refresh'> = this.record;
  private readonly saveFields = fieldSaver<AppletObject>(
    ({ appletObjectGuid }) => this.objectService.get(appletObjectGuid),
    (object) => this.objectService.put(object),
  );

  /** The current record. Panes are shown only while there is one. */
  readonly object = computed(() => (this.record.value() ?? (this.guid ? undefined : this.newObject()))!);
  readonly isOpen = computed(() => !!this.object());

  /** Stores the fields that were changed. A refused value is nowhere but in its form. */
  async save(fields: Partial<AppletObject>): Promise<void> {
    const object = this.object();
    const isNew = !object.appletObjectId;
    this.update(await (isNew ? this.objectService.post({ ...object, ...fields }) : this.saveFields(object, fields)));
  }
  /** Puts values into the record that are stored already. */
  update(stored: Partial<AppletObject>): void {
    this.record.value.set({ ...this.object(), ...stored });
  }

  private async read(guid: string): Promise<AppletObject> {
    const { appletId } = this.applet();
    const object = await this.objectService.get(guid);
    // With another applet's its QR code, for one, would lead nowhere.
    if (object?.appletId !== appletId) throw new Error('object-detail.component.ts.There is no such object');
    return object;
  }
  private newObject(): AppletObject {
    return { appletObjectId: 0, appletId: this.applet().appletId } as AppletObject;
  }
}
