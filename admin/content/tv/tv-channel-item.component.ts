import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { Applet } from '@velko/records/applet';
import { type AppletTVChannelItem, Transition } from '@velko/records/applet-tv-channel';
import { linkTargets } from '../../workspace/link-targets';

const [OBJECT, TAGS] = [1, 2];

/** What one item of a channel shows, for how long, and how that comes in. */
@Component({
  selector: 'tv-channel-item',
  imports: [
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    NumberControlComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './tv-channel-item.component.html',
})
export class TVChannelItemComponent implements OnInit {
  private readonly area = inject(AppletArea);

  readonly item = input.required<FieldTree<AppletTVChannelItem>>();
  readonly applets = input.required<readonly Applet[]>();

  protected readonly itemTypes = [
    { id: OBJECT, text: 'tv-channel-item-detail.component.html.Object' },
    { id: TAGS, text: 'tv-channel-item-detail.component.html.Object tags' },
  ];
  protected readonly transitions = [
    { id: Transition.SlideUp, text: 'tv-channel-detail.component.html.Slide up' },
    { id: Transition.SlideRight, text: 'tv-channel-detail.component.html.Slide right' },
    { id: Transition.SlideDown, text: 'tv-channel-detail.component.html.Slide down' },
    { id: Transition.SlideLeft, text: 'tv-channel-detail.component.html.Slide left' },
    { id: Transition.FadeIn, text: 'tv-channel-detail.component.html.Fade in' },
  ];

  private readonly values = computed(() => this.item()().value());
  private readonly shownAppletId = computed(
    () => this.values().object?.appletId ?? this.values().appletId ?? this.area.applet().appletId,
  );
  protected readonly isLocked = computed(() => this.item()().disabled());
  /** Neither is stored. They say only what is offered, until something of it is chosen. */
  protected readonly itemType = signal<string | number | null>(OBJECT);
  protected readonly isDynamic = computed(() => this.itemType() === TAGS);
  protected readonly appletId = linkedSignal(this.shownAppletId);

  protected readonly targets = linkTargets({
    applets: () => this.applets(),
    appletId: this.appletId,
    hasObjects: () => true,
    applet: () => undefined,
    objects: () => [this.values().object],
    tags: () => this.values().tags,
  });
  protected readonly appletItems = computed(() =>
    this.targets.applets().map(({ appletId, name, coverImagePortraitThumbnail }) => ({
      id: appletId,
      text: name,
      picture: coverImagePortraitThumbnail,
    })),
  );
  protected readonly objectItems = computed(() => sortBy(this.targets.objects(), 'text'));
  protected readonly tags = computed(() => this.values().tags?.split(',') ?? []);

  ngOnInit(): void {
    if (this.values().tags) this.itemType.set(TAGS);
  }

  protected onSelectApplet(appletId: number | null): void {
    this.appletId.set(appletId!);
    if (this.values().tags) this.change({ appletId }); // other objects carry them there
  }
  protected onSelectObject(appletObjectId: number | null): void {
    const object = this.targets.records().find((each) => each.appletObjectId === appletObjectId);
    if (object) this.change({ object, appletObjectId, appletId: object.appletId, tags: null });
  }
  protected onSelectTags(tags: readonly (string | number)[]): void {
    const appletId = this.appletId();
    this.change({ tags: tags.join(',') || null, appletId, object: null, appletObjectId: null });
  }
  protected onSelectTransition(id: string): void {
    this.change({ transition: Number(id) });
  }
  private change(values: Partial<AppletTVChannelItem>): void {
    this.item()().value.update((item) => ({ ...item, ...values }));
  }
}
