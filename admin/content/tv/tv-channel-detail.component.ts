import { Component, computed, inject, input } from '@angular/core';
import { applyEach, disabled, min, validate } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { newRow, savedRows } from '@velko/core/panes/saved-rows';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { type AppletTVChannel, type AppletTVChannelItem, Transition } from '@velko/records/applet-tv-channel';
import { AppletActions } from '../../workspace/applet-actions';
import { TVChannelItemService } from './tv-channel-item.service';
import { TVChannelItemsComponent } from './tv-channel-items.component';
import { TVChannelPreviewComponent } from './tv-channel-preview.component';
import { TVChannelService } from './tv-channel.service';

const CONTENT = { path: 'content', name: 'tv-channel-detail.component.ts.Content', icon: 'fa-indent' };
const PROPERTIES = { path: 'properties', name: 'tv-channel-detail.component.ts.Properties', icon: 'fa-bars' };

/** One TV channel: its name, and what it plays, beside the player that plays it. One save stores both. */
@Component({
  selector: 'tv-channel-detail',
  imports: [
    FormFieldComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TabFrameComponent,
    TVChannelItemsComponent,
    TVChannelPreviewComponent,
  ],
  templateUrl: './tv-channel-detail.component.html',
})
export class TVChannelDetailComponent {
  private readonly actions = inject(AppletActions);
  private readonly area = inject(AppletArea);
  private readonly itemService = inject(TVChannelItemService);
  private readonly service = inject(TVChannelService);

  /** From the address; "create" for a new channel. */
  readonly guid = input.required<string>();
  /** The open tab. */
  readonly property = input.required<string>();

  protected readonly tvChannel = opened(
    {
      url: this.area.url,
      get: (guid) => this.service.get(guid),
      holds: ({ appletId }) => appletId === this.area.applet().appletId,
      missingText: 'tv.component.ts.There is no such TV-channel',
    },
    this.guid,
    (): AppletTVChannel => {
      const { appletId } = this.area.applet();
      return { appletTVChannelId: 0, appletTVChannelGuid: '', appletId, name: '' };
    },
  );
  private readonly isNew = this.tvChannel.isNew;
  protected readonly tabs = computed(() => (this.isNew() ? [PROPERTIES] : [CONTENT, PROPERTIES]));
  /** A new channel has only its properties, whatever the address says. */
  protected readonly tab = computed(() => (this.isNew() ? PROPERTIES.path : this.property()));

  /** Whose objects the items can show. */
  protected readonly applets = loaded(this.guid, () => this.actions.getApplets(), []);
  /** New items as they were added. A changed one is another record. */
  private readonly begun = new WeakSet<AppletTVChannelItem>();
  protected readonly items = savedRows<'appletTVChannelItem', AppletTVChannelItem>({
    kind: 'appletTVChannelItem',
    record: this.guid,
    stored: () => this.tvChannel.value()?.items ?? [],
    content: contentOf,
    isBlank: (item) => this.begun.has(item),
    rules: (items) => {
      disabled(items, () => !this.form.canEdit());
      applyEach(items, (item) => {
        required(item.length);
        min(item.length, 1);
        required(item.sortOrder);
        // The services keep nothing else.
        const message = 'tv-channel-detail.component.ts.Write a whole number';
        for (const number of [item.length, item.sortOrder]) {
          validate(number, ({ value }) => (value() % 1 ? { kind: 'whole', message } : undefined));
        }
      });
    },
    add: (item) => this.itemService.post(contentOf(item)),
    change: (item) => this.itemService.put(contentOf(item)),
    remove: (item) => this.itemService.delete(item),
    read: async () => (await this.service.get(this.guid())).items ?? [],
    keptBelow: this.tvChannel.url,
  });
  protected readonly form = recordForm(this.tvChannel, {
    stored: () => ({ name: this.tvChannel.value()?.name ?? '' }),
    rules: ({ name }) => required(name),
    save: ({ name }) => {
      const { appletTVChannelId, appletTVChannelGuid, appletId } = this.tvChannel.record();
      return this.service.save({ appletTVChannelId, appletTVChannelGuid, appletId, name });
    },
    rows: this.items,
    keptBelow: this.tvChannel.url,
    created: 'tv-channel-detail.component.ts.The TV-channel has been created',
    saved: 'tv-channel-detail.component.ts.The TV-channel has been saved',
    opensAt: ({ appletTVChannelGuid }) => `${appletTVChannelGuid}/content`,
  });
  protected readonly nameHint = renamingHint(
    () => this.tvChannel.value()?.name,
    () => this.form.fields.name(),
  );

  constructor() {
    breadCrumbs(() => recordCrumb(this.tvChannel, 'tv-channel-detail.component.ts.New TV-channel', ({ name }) => name));
  }

  protected readonly begin = (): AppletTVChannelItem => {
    const { appletTVChannelId, appletId } = this.tvChannel.value()!;
    const sortOrder = this.items.rows().length + 1;
    const ids = { ...newRow('appletTVChannelItem'), appletTVChannelId, appletId };
    const item = { ...ids, appletObjectId: null, tags: null, length: 10, transition: Transition.SlideUp, sortOrder };
    this.begun.add(item);
    return item;
  };
}

/** What is stored of an item: without the records that come with it. */
function contentOf({ object: _object, taggedObjects: _taggedObjects, ...item }: AppletTVChannelItem) {
  return item;
}
