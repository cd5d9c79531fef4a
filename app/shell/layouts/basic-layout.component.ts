import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { PageFrame } from '@velko/viewer/page/page-frame';

/** The frame of every page and every applet. The applet's layout template says which parts of it show. */
@Component({
  selector: 'basic',
  imports: [RouterOutlet],
  templateUrl: './basic-layout.component.html',
})
export class BasicLayoutComponent {
  protected readonly globals = inject(AppGlobals);
  protected readonly frame = inject(PageFrame);
  protected readonly settings = computed(() => this.globals.getAppletLayoutTemplate()?.settings);
}
