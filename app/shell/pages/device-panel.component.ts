import { DatePipe } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { openPath } from '@velko/core/auth/return-path';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { FlagComponent } from '@velko/core/translation/flag.component';
import { AppletLinkDirective } from '@velko/viewer/page/applet-link.directive';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { FollowService } from '@velko/viewer/session/follow.service';

/** What the phone was sent, and the applets that it follows. Nothing in a browser. */
@Component({
  selector: 'device-panel',
  imports: [AppletLinkDirective, DatePipe, FlagComponent, PressOnceDirective, SortPipe, TranslatePipe],
  templateUrl: './device-panel.component.html',
  styleUrl: './device-panel.component.css',
})
export class DevicePanelComponent {
  private readonly router = inject(Router);
  protected readonly follows = inject(FollowService);
  protected readonly device = inject(AppGlobals).device;

  protected readonly activeTab = signal<'messages' | 'follows'>('messages');
  protected readonly messages = computed(() => this.device()?.messages ?? []);
  protected readonly applets = computed(() => this.device()?.applets ?? []);

  protected onNavigateToMessage(url: string): void {
    void openPath(this.router, url, false);
  }
}
