import { computed, inject, Injectable, signal } from '@angular/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import type { Applet } from '@velko/records/applet';
import { MemberRole } from '@velko/records/user';

/**
 * The applet that the member works on: its one current record, with `plugins` and `permissions`. Screens read it here
 * and change it with `save` only, so that no form's copy can undo another's.
 */
@Injectable({ providedIn: 'root' })
export class AppletWorkspace {
  private readonly auth = inject(AuthService);
  private readonly appletService = inject(AppletService);
  private readonly notifications = inject(NotificationService);

  private readonly record = signal<Applet | undefined>(undefined);
  private readonly imports = signal(0);
  private wanted?: string;
  private lastSave: Promise<unknown> = Promise.resolve();

  /** The current record. Features are shown only while there is one. */
  readonly applet = computed(() => this.record()!);
  readonly isOpen = signal(false);
  /** The last try to open one has failed. */
  readonly hasFailed = signal(false);
  /** What lists of the applet's objects are read by: `loaded(workspace.objectsKey, …)`. Changes with each import. */
  readonly objectsKey = computed(() => `${this.applet().appletGuid} ${this.imports()}`);

  /** Reads the applet that the page is to show. False when there is none; a failure leaves the page without one. */
  async open(appletGuid: string): Promise<boolean> {
    this.wanted = appletGuid;
    if (this.isOpen() && this.applet().appletGuid === appletGuid) return true;
    localStore.setItem('LastAppletGuid', appletGuid);
    this.hasFailed.set(false);
    try {
      const applet = await this.read(appletGuid);
      if (applet && this.wanted === appletGuid) {
        this.record.set(applet);
        this.isOpen.set(true);
      }
      return !!applet;
    } catch (failure) {
      if (this.wanted === appletGuid) {
        this.isOpen.set(false);
        this.hasFailed.set(true);
      }
      this.notifications.toastrError(failure);
      return true;
    }
  }
  close(): void {
    this.isOpen.set(false);
  }

  /** Reads the record again. An answer that a change has overtaken is dropped. */
  async reload(): Promise<void> {
    const before = this.record();
    if (!before || !this.isOpen()) return;
    try {
      const applet = await this.read(before.appletGuid);
      if (applet && this.record() === before) this.record.set(applet);
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
  }

  /** Stores these fields. The record on screen takes them from the answer: a refused value is nowhere but in its form. */
  save(fields: Partial<Applet>): Promise<void> {
    const mine = this.applet();
    // One after the other: each save sends what the one before has stored.
    const save = this.lastSave.then(async () => {
      const answer = await this.appletService.putApplet({ ...this.currentOf(mine), ...fields });
      // The answer may lack the related records, and a save changes none of them.
      this.update(mine, ({ plugins, permissions, versions, domain, followersCount }) => {
        return { ...answer, plugins, permissions, versions, domain, followersCount };
      });
    });
    this.lastSave = save.catch(() => undefined);
    return save;
  }
  /** Puts related records that were stored under addresses of their own, such as `plugins`, into the applet's record. */
  update({ appletGuid }: Applet, change: (current: Applet) => Partial<Applet>): void {
    this.record.update((current) =>
      current?.appletGuid === appletGuid ? { ...current, ...change(current) } : current,
    );
  }
  objectsImported(): void {
    this.imports.update((count) => count + 1);
  }

  private currentOf(mine: Applet): Applet {
    const current = this.record();
    return current?.appletGuid === mine.appletGuid ? current : mine;
  }

  private async read(appletGuid: string): Promise<Applet | null> {
    // The others may do everything: they need no list of rights.
    const isNormal = this.auth.user()?.subscriptionMember?.role === MemberRole.Normal;
    const rights = isNormal ? ',CurrentMemberPermissions' : '';
    const applet = await this.appletService.getApplet(appletGuid, `Versions,Versions.Applet,Followers,Domain${rights}`);
    if (!applet) return null;
    const plugins = await this.appletService.getAppletPlugins(appletGuid, `Plugin${rights}`);
    const order = (installed: (typeof plugins)[number]) => installed.plugin?.sortOrder ?? 0;
    return { ...applet, plugins: plugins.toSorted((a, b) => order(a) - order(b)) };
  }
}
