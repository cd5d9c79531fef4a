import { Component, computed, inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { withActions } from '@velko/core/lists/record-list';
import { TagFilterComponent, tickedTags } from '@velko/core/lists/tag-filter.component';
import { listOf } from '@velko/core/lists/whole-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletObject } from '@velko/records/applet-object';
import { getObjectTags, withTags } from '@velko/records/tags';
import { APP_CONFIG } from '../../app-config';
import { appletObjects } from '../applet-objects';
import { AppletWorkspace } from '../applet-workspace';
import { type PictureItem, PictureListComponent } from '../picture-list.component';
import { publishedAddress } from '../published-address';

/** The pages of the applet. */
@Component({
  selector: 'objects-list',
  imports: [PictureListComponent, TagFilterComponent],
  template: `
    <picture-list list="ObjectsList" [texts]="texts" [of]="all" [copy]="copy">
      <tag-filter listTools [tags]="tags()" [(ticked)]="ticked" />
    </picture-list>
  `,
})
export class ObjectsListComponent {
  private readonly objectService = inject(AppletObjectService);
  private readonly notifications = inject(NotificationService);
  private readonly area = inject(AppletArea);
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
  private readonly objects = appletObjects();
  private readonly items = computed(() => this.objects.value().map((object) => this.toItem(object)));
  protected readonly tags = computed(() => getObjectTags(this.items()));
  protected readonly ticked = tickedTags(this.tags);
  protected readonly all = withActions(
    listOf(this.items, () => this.objects, { by: 'name', only: () => withTags(this.items(), this.ticked()) }),
    {
      url: this.area.url,
      question: 'objects-list.component.html.Do you want to delete this object?',
      deleted: 'objects-list.component.ts.The object has been deleted',
      delete: ({ guid }: PictureItem) => this.objectService.delete({ appletObjectGuid: guid }),
    },
  );

  protected readonly copy = async ({ guid: appletObjectGuid }: PictureItem): Promise<void> => {
    const destinationAppletGuid = this.workspace.applet().appletGuid;
    const copy = this.objectService.copyObjects({ appletObjectGuid, destinationAppletGuid });
    const success = 'objects-list.component.ts.The object has been copied';
    if (await this.notifications.report(copy, success)) this.objects.reload();
  };

  private toItem(object: AppletObject): PictureItem {
    return {
      guid: object.appletObjectGuid,
      name: object.name ?? '',
      createdDate: object.createdDate,
      link: `${this.area.url()}/${object.appletObjectGuid}`,
      publishedAddress: publishedAddress(this.appletUrl, this.workspace.applet(), object),
      picture: object.coverImageThumbnail ?? null,
      icon: object.icon,
      tags: object.tags,
    };
  }
}
