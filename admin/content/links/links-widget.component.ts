import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { loaded } from '@velko/core/lists/loaded';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { goneHint } from '@velko/core/widgets/record-field.component';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import { type AppletObject, type AppletObjectWidget, LinkType } from '@velko/records/applet-object';
import { AppletObjectLinkService } from './applet-object-link.service';
import { LinksDialogComponent } from './links-dialog.component';

const MODES = [
  { id: 'objects-text', text: 'links-widget.component.html.Objects text' },
  { id: 'objects-text-image', text: 'links-widget.component.html.Objects text and image' },
  { id: 'objects-puff', text: 'links-widget.component.html.Objects puff' },
  { id: 'applets-text', text: 'links-widget.component.html.Applets text' },
  { id: 'applets-text-image', text: 'links-widget.component.html.Applets text and image' },
  { id: 'external-text', text: 'links-widget.component.html.External text' },
];
/** Kinds of widgets of their own: nobody changes into them or out of them. */
const EMBEDDED: Readonly<Record<string, number>> = {
  'objects-embedded': LinkType.EmbeddedObject,
  'external-embedded': LinkType.EmbeddedExternal,
};

/** Which of an object's links a widget shows, and how. */
@Component({
  selector: 'links-widget',
  imports: [ChoiceFieldComponent, TranslatePipe],
  templateUrl: './links-widget.component.html',
})
export class LinksWidgetEditorComponent implements WidgetEditor {
  private readonly linkService = inject(AppletObjectLinkService);
  private readonly dialogs = inject(DialogService);
  private readonly changes = inject(WidgetChanges);

  readonly widget = model.required<AppletObjectWidget>();
  readonly object = input.required<AppletObject>();

  protected readonly viewMode = setting(this.widget, 'viewMode', '');
  protected readonly linkName = setting<string | null>(this.widget, 'linkName', null);
  protected readonly layout = setting(this.widget, 'layout', 'fit');

  protected readonly modes = MODES;
  protected readonly layouts = [
    { id: 'fit', text: 'links-widget.component.html.Fit to screen' },
    { id: 'full', text: 'links-widget.component.html.Full width' },
  ];
  protected readonly isEmbedded = computed(() => Object.hasOwn(EMBEDDED, this.viewMode()));
  private readonly linkType = computed(() => {
    const mode = this.viewMode();
    if (this.isEmbedded()) return EMBEDDED[mode];
    if (mode === 'external-text') return LinkType.External;
    return mode.startsWith('objects') ? LinkType.Object : LinkType.Applet;
  });

  private readonly links = loaded(
    () => this.object().appletObjectGuid,
    (guid) => this.linkService.getShownLinks(guid),
    [],
  );
  private readonly ofKind = computed(() => this.links.value().filter(({ linkType }) => linkType === this.linkType()));
  protected readonly hint = computed(() => goneHint(this.linkName(), this.ofKind()));
  protected readonly names = computed(() => {
    const names = new Set(this.ofKind().flatMap(({ name }) => name || []));
    return [
      { id: '', text: 'links-widget.component.html.All links' },
      ...[...names].map((name) => ({ id: name, text: name })),
    ];
  });

  protected async onManageLinks(): Promise<void> {
    const prepare = (dialog: LinksDialogComponent) => {
      dialog.object.set(this.object());
      const linkType = this.linkType();
      if (linkType && linkType !== LinkType.EmbeddedExternal) dialog.linkType.set(linkType); // that one has no tab
    };
    await this.dialogs.open(LinksDialogComponent, prepare, 'lg');
    this.links.reload();
    this.changes.announce(this.widget());
  }
}
