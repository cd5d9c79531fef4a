import { Component, computed, inject, input } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { frameAddress, linkAddress } from '@velko/core/markup/addresses';
import { FramedPageDirective } from '@velko/core/markup/framed-page.directive';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { Applet } from '@velko/records/applet';
import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';
import { AppletObjectDetailComponent } from '../../object/applet-object-detail.component';
import { AppletLinkDirective } from '../../page/applet-link.directive';
import { VIEWER_PROGRAM } from '../../program/viewer-program';
import { AppGlobals } from '../../session/app-globals';
import { TeaserPipe } from '../teaser.pipe';

interface Mode {
  readonly linkType: number;
  /** The block's classes; object templates style them. */
  readonly block: string;
  readonly includes?: string;
}
/** The objects may be another applet's. */
const OBJECT_INCLUDES = 'TargetObject.Applet.Domain,TaggedObject.Applet.Domain';
const objects: Mode = { linkType: LinkType.Object, block: 'objects', includes: OBJECT_INCLUDES };
const applets: Mode = { linkType: LinkType.Applet, block: 'applets', includes: 'TargetApplet.Domain' };
const MODES: Record<string, Mode> = {
  'objects-text': objects,
  'objects-text-image': objects,
  'objects-puff': objects,
  'applets-text': applets,
  'applets-text-image': applets,
  'external-text': { linkType: LinkType.External, block: 'external' },
  'external-embedded': { linkType: LinkType.EmbeddedExternal, block: 'external-embedded' },
  'objects-embedded': {
    linkType: LinkType.EmbeddedObject,
    block: 'embedded-objects',
    includes: 'TargetObject.Applet',
  },
};

/** Shows the links of an object: as buttons and tiles, or what they lead to in place. */
@Component({
  selector: 'links',
  imports: [
    AppletLinkDirective,
    AppletObjectDetailComponent,
    FramedPageDirective,
    HtmlPipe,
    LoaderComponent,
    OutsideLinkDirective,
    SafePipe,
    TeaserPipe,
  ],
  templateUrl: './links.component.html',
  styleUrl: './links.component.css',
})
export class LinksComponent {
  private readonly globals = inject(AppGlobals);
  private readonly program = inject(VIEWER_PROGRAM);
  private readonly shell = inject(NativeShellService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly applet = input<Applet>();
  readonly object = input<AppletObject>();
  readonly viewMode = input<string>();
  /** Only the links of this name. */
  readonly linkName = input<string | null>();
  readonly layout = input('fit');
  readonly useThumbnails = input(true);
  readonly isEditMode = input(false);
  readonly useObjectGuid = input(false);
  readonly style = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('links.component.ts.Loading links');

  protected readonly LinkType = LinkType;
  protected readonly mode = computed(() => {
    const mode = this.viewMode() ?? '';
    return Object.hasOwn(MODES, mode) ? MODES[mode] : undefined;
  });
  private readonly path = computed(() => {
    const object = this.object();
    const mode = this.mode();
    if (!object || !mode) return undefined;
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const values = { publishingChannel, includes: mode.includes ?? '' };
    return address`api/appletobjectlinks/${object.appletObjectGuid}` + query(values);
  });
  protected readonly answer = loaded(this.path, (path) => this.program.get<AppletObjectLink[]>(path), []);
  protected readonly links = computed(() => {
    const { linkType } = this.mode() ?? {};
    const name = this.linkName();
    const wanted = this.answer.value().filter((link) => link.linkType === linkType && (!name || link.name === name));
    const links = wanted.filter(leadsSomewhere);
    return linkType === LinkType.EmbeddedExternal ? links.slice(0, 1) : links.toSorted(bySortOrder);
  });

  protected readonly hasPictures = computed(() => !['objects-text', 'applets-text'].includes(this.viewMode()!));
  /** The phones' own browser opens outside pages on Android; elsewhere the app does it itself. */
  protected readonly leavesApp = computed(() => !this.isPhone || this.shell.device()?.platform === 'Android');
  /** Covers of applets are fetched afresh by each new widget. */
  protected readonly dt = Date.now();

  /** This page shows all objects of the applet, where each has its place. */
  protected showsAllOf({ appletId }: Applet): boolean {
    const isOpen = appletId === this.globals.applet()?.appletId;
    return isOpen && !!this.globals.getAppletLayoutTemplate()?.settings.isSpa;
  }
}

const bySortOrder = (a: AppletObjectLink, b: AppletObjectLink) => a.sortOrder - b.sortOrder;

/** The target may be gone, or its address none that may be opened. */
function leadsSomewhere({ linkType, url, targetApplet, targetObject }: AppletObjectLink): boolean {
  if (linkType === LinkType.External) return !!linkAddress(url);
  if (linkType === LinkType.EmbeddedExternal) return !!frameAddress(url);
  return !!(linkType === LinkType.Applet ? targetApplet : targetObject);
}
