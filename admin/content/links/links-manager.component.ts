import { Component, computed, inject, input, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import type { Protocol } from '@velko/core/forms/external-address';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';
import type { PermissionRight } from '@velko/records/plugin';
import { AppletActions } from '../../workspace/applet-actions';
import { AppletObjectLinkService } from './applet-object-link.service';
import { LinkDialogComponent } from './link-dialog.component';

const TABS = [
  { linkType: LinkType.Object, name: 'links.component.html.Object' },
  { linkType: LinkType.Applet, name: 'links.component.html.Applet' },
  { linkType: LinkType.External, name: 'links.component.html.External' },
  { linkType: LinkType.EmbeddedObject, name: 'links.component.html.Embedded object' },
  { linkType: LinkType.Incoming, name: 'links.component.html.Incoming' },
] as const;

/** The links of one object, by what they lead to, and those that lead to it from others. */
@Component({
  selector: 'links',
  imports: [LoadingStateComponent, TranslatePipe],
  templateUrl: './links-manager.component.html',
  styleUrl: './links-manager.component.css',
})
export class LinksManagerComponent {
  private readonly actions = inject(AppletActions);
  /** A widget's links open in a dialog outside of it, to whoever may edit the widget. */
  private readonly area = inject(AppletArea, { optional: true });
  private readonly linkService = inject(AppletObjectLinkService);
  private readonly deletion = inject(DeletionService);
  private readonly dialogs = inject(DialogService);

  readonly object = input.required<AppletObject>();
  /** Whose tab is open. */
  readonly linkType = model<number>(LinkType.Object);

  protected readonly tabs = TABS;
  protected readonly isExternal = computed(() => this.linkType() === LinkType.External);
  protected readonly isToApplet = computed(() => this.linkType() === LinkType.Applet);
  protected readonly isEmbedded = computed(() => this.linkType() === LinkType.EmbeddedObject);

  private readonly guid = () => (this.object().appletObjectId ? this.object().appletObjectGuid : undefined);
  private readonly own = loaded(this.guid, (guid) => this.linkService.getAll(guid), []);
  private readonly incoming = loaded(this.guid, (guid) => this.linkService.getTargetLinks(guid), []);
  /** What links can lead to. */
  private readonly applets = loaded(this.guid, () => this.actions.getApplets(), []);
  /** The list that the open tab shows links of. */
  protected readonly list = computed(() => (this.linkType() === LinkType.Incoming ? this.incoming : this.own));
  protected readonly rows = computed(() => {
    const isShown = (link: AppletObjectLink) => link.linkType === this.linkType() || this.list() === this.incoming;
    return sortBy(this.list().value().filter(isShown), 'sortOrder').map((link) => this.toRow(link));
  });
  /** The last choice for an outside address is offered for the next one. */
  private readonly protocol = signal<Protocol>('https://');
  /** Covers of applets keep their address when they change. */
  private readonly dt = Date.now();

  /** Links are part of their page as well. */
  protected can(right: PermissionRight): boolean {
    const { area } = this;
    return !area || area.hasPermission(right, 'links') || area.hasPermission(right, 'objects');
  }

  protected async onOpen(link?: AppletObjectLink): Promise<void> {
    const list = this.list();
    let dialog!: LinkDialogComponent;
    const isSaved = await this.dialogs.open<boolean, LinkDialogComponent>(LinkDialogComponent, (created) => {
      dialog = created;
      dialog.opened.set({ linkType: this.linkType(), object: this.object(), link });
      dialog.applets.set(this.applets.value);
      dialog.protocol.set(this.protocol());
    });
    this.protocol.set(dialog.protocol());
    if (isSaved) list.reload();
  }
  protected async onDeleteLink(link: AppletObjectLink): Promise<void> {
    await this.deletion.delete({
      question: 'links.component.html.Do you want to delete this link?',
      success: 'links.component.ts.The link has been deleted',
      request: () => this.linkService.delete(link),
      list: this.list(),
    });
  }

  private toRow(link: AppletObjectLink) {
    const { linkType, targetApplet, tags } = link;
    if (linkType === LinkType.Applet) {
      const picture = targetApplet?.coverImagePortraitThumbnail;
      return { link, icon: 'fa-th-large', text: targetApplet?.name, picture: picture && `${picture}?${this.dt}` };
    }
    const object = this.list() === this.incoming ? link.object : link.targetObject;
    if (!object && tags) return { link, icon: 'fa-tags', text: tags.replaceAll(',', ', ') };
    const picture = object?.coverImageThumbnail ?? object?.coverImage;
    return { link, icon: object?.icon || 'fa-file-text-o', text: object?.name, picture };
  }
}
