import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { TagFilterComponent, tickedTags } from '@velko/core/lists/tag-filter.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletObject } from '@velko/records/applet-object';
import { getObjectTags } from '@velko/records/tags';
import { APP_CONFIG } from '../../app-config';
import { appletObjects } from '../applet-objects';
import { AppletWorkspace } from '../applet-workspace';
import { type PictureItem, PictureListComponent } from '../picture-list.component';
import { publishedAddress } from '../published-address';

/** The pages of the applet. */
@Component({
  selector: 'objects-list',
  imports: [PictureListComponent, TagFilterComponent],
  templateUrl: './objects-list.component.html',
})
export class ObjectsListComponent {
  private readonly objectService = inject(AppletObjectService);
  private readonly deletion = inject(DeletionService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  protected readonly area = inject(AppletArea);
  private readonly workspace = inject(AppletWorkspace);
  private readonly appletUrl = inject(APP_CONFIG).appletUrl;

  protected readonly texts = {
    new: 'objects-list.component.html.New object',
    fetching: 'objects-list.component.html.Fetching objects',
    empty: 'objects-list.component.html.No objects found',
    created: 'objects-list.component.html.Created',
    open: 'objects-list.component.html.Open object',
    copy: 'objects-list.component.html.Copy object',
    delete: 'objects-list.component.html.Delete object',
  };
  protected readonly objects = appletObjects();
  protected readonly items = computed(() => this.objects.value().map((object) => this.toItem(object)));

  protected readonly tags = computed(() => getObjectTags(this.objects.value()));
  protected readonly ticked = tickedTags(this.tags);
  /** Any one of the ticked tags will do; without one all objects are shown. */
  protected readonly hasSelectedTag = computed(() => {
    const ticked = this.ticked();
    if (!ticked.length) return undefined;
    const found = this.objects.value().filter(({ tags }) => tags?.split(',').some((tag) => ticked.includes(tag)));
    const guids = new Set(found.map(({ appletObjectGuid }) => appletObjectGuid));
    return (guid: string) => guids.has(guid);
  });

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.area.url(), 'create']);
  }
  protected async onCopyObject(appletObjectGuid: string): Promise<void> {
    const destinationAppletGuid = this.workspace.applet().appletGuid;
    const copy = this.objectService.copyObjects({ appletObjectGuid, destinationAppletGuid });
    const success = 'objects-list.component.ts.The object has been copied';
    if (await this.notifications.report(copy, success)) this.objects.reload();
  }
  protected async onDeleteObject(guid: string): Promise<void> {
    await this.deletion.delete({
      question: 'objects-list.component.html.Do you want to delete this object?',
      success: 'objects-list.component.ts.The object has been deleted',
      request: () => this.objectService.deleteObject(guid),
      list: this.objects,
    });
  }

  private toItem(object: AppletObject): PictureItem {
    return {
      guid: object.appletObjectGuid,
      name: object.name ?? '',
      createdDate: object.createdDate,
      link: `${this.area.url()}/${object.appletObjectGuid}`,
      publishedAddress: publishedAddress(this.appletUrl, this.workspace.applet(), object),
      picture: object.coverImageThumbnail ?? null,
      icon: object.icon,
      canDelete: this.area.hasPermission('delete'),
    };
  }
}
