import { computed, inject, Injectable, signal } from '@angular/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { localStore } from '@velko/core/storage/browser-store';
import { fieldSaver } from '@velko/core/panes/field-saver';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { Applet } from '@velko/records/applet';
import { MemberRole, type SubscriptionMember } from '@velko/records/user';
import { AppletPluginService } from './applet-plugin.service';

/** What an address has led to. */
export interface FoundApplet {
  /** None when it could not be read. */
  readonly applet?: Applet;
  /** The person's membership in its subscription, where they still work in another one. */
  readonly member?: SubscriptionMember;
}

/**
 * The applet that the member works on: its one current record, with `plugins` and `permissions`. Screens read it here
 * and change it with `save` only, so that no form's copy can undo another's.
 */
@Injectable({ providedIn: 'root' })
export class AppletWorkspace {
  private readonly auth = inject(AuthService);
  private readonly appletService = inject(AppletService);
  private readonly appletPlugins = inject(AppletPluginService);
  private readonly members = inject(SubscriptionMemberService);
  private readonly notifications = inject(NotificationService);

  private readonly record = signal<Applet | undefined>(undefined);
  private readonly imports = signal(0);
  private wanted?: string;
  /** What was read and is not shown yet: its page may still hold work that the member wants to keep. */
  private coming?: FoundApplet;
  private readonly saveFields = fieldSaver<Applet>(
    ({ appletGuid }) => this.appletService.get(appletGuid),
    (applet) => this.appletService.put(applet),
  );

  /** The current record. Features are shown only while there is one. */
  readonly applet = computed(() => this.record()!);
  readonly isOpen = signal(false);
  /** The last try to open one has failed. */
  readonly hasFailed = signal(false);
  /** What lists of the applet's objects are read by: `loaded(workspace.objectsKey, …)`. Changes with each import. */
  readonly objectsKey = computed(() => `${this.applet().appletGuid} ${this.imports()}`);

  /** Reads the applet of an address, and is false when there is none. The page keeps what it shows until `show`. */
  async find(appletGuid: string): Promise<boolean> {
    this.wanted = appletGuid;
    this.coming = undefined;
    if (this.isOpen() && this.applet().appletGuid === appletGuid) return true;
    this.hasFailed.set(false);
    const reading = this.read(appletGuid).catch((failure: unknown) => {
      this.notifications.toastrError(failure);
      return {};
    });
    const found = await reading;
    if (found && this.wanted === appletGuid) this.coming = found;
    return !!found;
  }
  found(): FoundApplet {
    return this.coming ?? (this.isOpen() ? { applet: this.applet() } : {});
  }
  /** The member may go there: the page is that applet's now, and they work in its subscription. */
  show(): void {
    if (!this.coming) return;
    const { applet, member } = this.coming;
    this.coming = undefined;
    if (member) this.members.workHereAs(member);
    if (applet) this.record.set(applet);
    this.isOpen.set(!!applet);
    this.hasFailed.set(!applet);
    if (applet) localStore.setItem('LastAppletGuid', applet.appletGuid);
  }
  close(): void {
    this.isOpen.set(false);
  }

  /** Reads the record again. An answer that a change has overtaken is dropped. */
  async reload(): Promise<void> {
    const before = this.record();
    if (!before || !this.isOpen()) return;
    try {
      const found = await this.read(before.appletGuid);
      if (found?.applet && this.record() === before) this.record.set(found.applet);
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
  }

  /**
   * Stores the fields that were changed. The record on screen takes them from the answer: a refused value is nowhere but
   * in its form.
   */
  async save(fields: Partial<Applet>): Promise<void> {
    const applet = this.applet();
    const answer = await this.saveFields(applet, fields);
    // The answer may lack the related records, and a save changes none of them.
    this.update(applet, ({ plugins, permissions, versions, domain, followersCount }) => {
      return { ...answer, plugins, permissions, versions, domain, followersCount };
    });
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

  /** Visitors may read it too: it is null for whoever is no member of its subscription. */
  private async read(appletGuid: string, other?: SubscriptionMember): Promise<FoundApplet | null> {
    const member = other ?? this.auth.user()?.subscriptionMember;
    // The others may do everything: they need no list of rights.
    const rights = member?.role === MemberRole.Normal ? ',CurrentMemberPermissions' : '';
    const includes = `Versions,Versions.Applet,Followers,Domain${rights}`;
    const applet = await this.appletService.get(appletGuid, includes);
    if (!applet) return null;
    if (applet.subscriptionId !== member?.subscriptionId) {
      const own = await this.members.getOwnMember(applet.subscriptionId);
      return own ? this.read(appletGuid, own) : null;
    }
    const plugins = await this.appletPlugins.getAll(appletGuid, `Plugin${rights}`);
    const order = (installed: (typeof plugins)[number]) => installed.plugin?.sortOrder ?? 0;
    return { applet: { ...applet, plugins: plugins.toSorted((a, b) => order(a) - order(b)) }, member: other };
  }
}
