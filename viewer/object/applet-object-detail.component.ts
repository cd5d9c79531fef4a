import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChild,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  resource,
  TemplateRef,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { objectLayout } from '@velko/records/layout-template';
import { AppService } from '../loading/app.service';
import { PageFrame } from '../page/page-frame';
import { PageMetadata } from '../page/page-metadata';
import { TextLinksDirective } from '../page/text-links.directive';
import { ViewCounter } from '../page/view-counter';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';
import { ownLook } from '../styles/applet-look';
import { StyleService } from '../styles/style.service';
import { LayoutTemplateService, type WidgetContext } from '../widgets/layout-template.service';
import { ObjectTemplateComponent, type WidgetsTemplate } from './object-template.component';
import { PinchZoomComponent } from './pinch-zoom.component';

const HIDE_SIDE_MENU_MS = 1000;

/**
 * Shows one object of an applet: as the page, inside a widget of another object, or in an editor. An editor gives the
 * object back as it changes it, and draws the widgets itself: in a template inside this element.
 */
@Component({
  selector: 'applet-object-detail',
  imports: [NgTemplateOutlet, ObjectTemplateComponent, PinchZoomComponent, TranslatePipe],
  templateUrl: './applet-object-detail.component.html',
  host: { '[style]': 'look()' },
  hostDirectives: [TextLinksDirective],
})
export class AppletObjectDetailComponent {
  private readonly appService = inject(AppService);
  private readonly counter = inject(ViewCounter);
  private readonly frame = inject(PageFrame);
  private readonly globals = inject(AppGlobals);
  private readonly host = inject(LayoutTemplateService);
  private readonly metadata = inject(PageMetadata);
  private readonly program = inject(VIEWER_PROGRAM);
  private readonly styles = inject(StyleService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';
  /** The object in which this one is embedded. */
  private readonly outer = inject(AppletObjectDetailComponent, { optional: true, skipSelf: true });

  readonly applet = input<Applet | null>();
  readonly objectUrl = input<string | null>();
  /** Names the object exactly; editors give it, since an address may still change. */
  readonly appletObjectGuid = input<string>();
  /** Stands inside a widget: the page's title and its failure pages are not this object's business. */
  readonly isEmbeddedObject = input(false);
  readonly isEditMode = input(false);
  /** An editor's version of the loaded object. */
  readonly object = input<AppletObject>();
  protected readonly widgets = contentChild<WidgetsTemplate>(TemplateRef);
  readonly onObjectLoaded = output<AppletObject>();
  /** There is no such object here, or it could not be read. */
  readonly failed = output<void>();

  private readonly answer = resource({
    params: () => {
      const appletUrl = this.applet()?.url;
      const objectUrl = this.objectUrl() ?? '';
      const guid = this.appletObjectGuid();
      return appletUrl && (objectUrl || guid) ? { appletUrl, objectUrl, guid } : undefined;
    },
    loader: async ({ params: { appletUrl, objectUrl, guid } }) => {
      const object = await this.appService.getObject(appletUrl, objectUrl, guid);
      if (object && this.outer?.isInside(object.appletObjectGuid)) return null; // it would hold itself without end
      // Without its template all would stand elsewhere at first.
      if (object) await Promise.all([this.host.loadComponents(object), this.styles.addObjectTemplate(object)]);
      return object;
    },
  });
  readonly isLoading = this.answer.isLoading;
  private readonly isMissing = computed(() => {
    const failure = this.answer.error();
    if (failure) return failure instanceof ApiFailure && failure.status === 404;
    return this.answer.hasValue() && !this.answer.value();
  });
  readonly hasFailed = computed(() => !!this.answer.error() && !this.isMissing());
  /** The last object stays until the next one is there. */
  private readonly loadedObject = linkedSignal<AppletObject | null | undefined, AppletObject | undefined>({
    source: () => (this.answer.hasValue() ? this.answer.value() : undefined),
    computation: (now, before) => now ?? before?.value,
  });
  protected readonly shown = computed(() => this.object() ?? this.loadedObject());
  protected readonly look = computed(() => ownLook(this.shown()?.style));
  protected readonly layout = computed(() => Number(objectLayout(this.shown()?.layoutTemplate).layout));
  protected readonly context = computed<WidgetContext | undefined>(() => {
    const [applet, object] = [this.applet(), this.shown()];
    const isEditMode = this.isEditMode();
    return applet && object ? { applet, object, isEditMode, useObjectGuid: isEditMode } : undefined;
  });
  /** Why there is nothing to show, where no page of its own says so. */
  protected readonly failure = computed(() => {
    if (this.program.ownsPage) return undefined;
    if (this.isMissing()) return 'applet-object-detail.component.html.Not found';
    return this.isEmbeddedObject() ? this.answer.error()?.message : undefined;
  });

  constructor() {
    effect(() => {
      if (this.objectUrl() && !this.isEmbeddedObject()) untracked(() => this.scrollToTop());
    });
    effect(() => {
      if (!this.answer.hasValue()) return;
      const object = this.answer.value();
      untracked(() => (object ? this.onLoaded(object) : this.onFailed()));
    });
    effect(() => {
      const failure = this.answer.error();
      if (failure) untracked(() => this.onFailed(this.isMissing() ? undefined : failure));
    });
  }

  reload(): void {
    this.answer.reload();
  }

  private isInside(guid: string): boolean {
    return this.loadedObject()?.appletObjectGuid === guid || !!this.outer?.isInside(guid);
  }
  private onLoaded(object: AppletObject): void {
    const isPage = !this.isEmbeddedObject();
    if (isPage) this.globals.object.set(object);
    this.onObjectLoaded.emit(object);
    this.styles.addObjectStyle(object, !isPage);
    if (!this.program.ownsPage) return;
    if (isPage && !this.isPhone) this.metadata.addMetaData();
    this.counter.registerAppletView(null, object);
    const { hideSideMenuOnLoad } = this.globals.getAppletLayoutTemplate()?.settings ?? {};
    if (this.isPhone && hideSideMenuOnLoad) setTimeout(() => this.frame.hideSideMenu(), HIDE_SIDE_MENU_MS);
  }
  private onFailed(failure?: Error): void {
    this.failed.emit();
    if (!this.isEmbeddedObject()) this.program.fail?.(failure);
  }
  private scrollToTop(): void {
    if (document.body.inert) return; // the page that stands before the program's is being read
    scrollTo(0, 0);
    document.getElementById('applet')?.scrollTo(0, 0);
  }
}
