import { computed, DestroyRef, inject, Injectable, type Signal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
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
  readonly reading: Pick<Loaded<unknown>, 'hasFailed' | 'reload'> = this.record;
  private lastSave: Promise<unknown> = Promise.resolve();

  /** The current record. Panes are shown only while there is one. */
  readonly object = computed(() => (this.record.value() ?? (this.guid ? undefined : this.newObject()))!);
  readonly isOpen = computed(() => !!this.object());

  private readonly changes = signal<Signal<boolean> | undefined>(undefined);
  /** The open pane holds values that are not stored. */
  readonly hasChanges = computed(() => this.changes()?.() ?? false);

  /** Stores these fields, and answers the stored object. A refused value is nowhere but in its form. */
  save(fields: Partial<AppletObject>): Promise<AppletObject> {
    // One after the other: each save sends what the one before has stored.
    const save = this.lastSave.then(async () => {
      const object = { ...this.object(), ...fields };
      const isNew = !object.appletObjectId;
      const answer = await (isNew ? this.objectService.postObject(object) : this.objectService.putObject(object));
      this.update(answer);
      return answer;
    });
    this.lastSave = save.catch(() => undefined);
    return save;
  }
  /** Puts values into the record that are stored already. */
  update(stored: Partial<AppletObject>): void {
    this.record.value.set({ ...this.object(), ...stored });
  }

  /**
   * Called while a pane is made: for as long as the pane is there, the member is asked before another tab, or the end
   * of the page, loses its changes.
   */
  reportChanges(hasChanges: Signal<boolean>): void {
    this.changes.set(hasChanges);
    inject(DestroyRef).onDestroy(() => this.changes.update((now) => (now === hasChanges ? undefined : now)));
  }

  private async read(guid: string): Promise<AppletObject> {
    const object = await this.objectService.getObject(guid);
    if (!object) throw new Error('object-detail.component.ts.There is no such object');
    return object;
  }
  private newObject(): AppletObject {
    return { appletObjectId: 0, appletId: this.applet().appletId } as AppletObject;
  }
}
