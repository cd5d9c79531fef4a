import {
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { KitComponent } from '@velko/core/kit/kit.component';
import type { Applet } from '@velko/records/applet';
import { colorVariables } from '@velko/viewer/styles/applet-look';
import { StyleService } from '@velko/viewer/styles/style.service';

/** Pairs for pages, bars and buttons, each a colour and that of its text. */
const PALETTES = {
  harbour: ['#ffffff', '#16324a', '#12344d', '#ffffff', '#f2b84b', '#16324a'],
  evening: ['#12181c', '#f1ede4', '#0b0f12', '#f1ede4', '#e2a74a', '#12181c'],
  candy: ['#fff0f6', '#5b1040', '#ff2e93', '#ffffff', '#00b8a9', '#ffffff'],
  white: ['#ffffff', '#222222', '#ffffff', '#222222', '#ffffff', '#222222'],
} as const;

/** The pieces as they look inside an applet's object. Development builds only. */
@Component({
  selector: 'kit-page',
  imports: [KitComponent, SegmentsControlComponent],
  template: `
    <applet-object-detail>
      <div class="p-3">
        <segments-control class="d-block mb-4" [choices]="palettes" [(value)]="palette" />
        <kit url="/~kit" [section]="section()" />
      </div>
    </applet-object-detail>
  `,
  styleUrl: '../../assets/templates/object/object-base.css',
  encapsulation: ViewEncapsulation.None,
  schemas: [CUSTOM_ELEMENTS_SCHEMA], // only the element, whose colours everything in an object wears
})
export class KitPageComponent {
  readonly section = input.required<string>();
  protected readonly palettes = Object.keys(PALETTES).map((id) => ({ id, text: id }));
  protected readonly palette = signal<string | number | null>('harbour');

  constructor() {
    const styles = inject(StyleService);
    effect((onCleanup) => {
      const colors = Object.entries(this.colors());
      const page = document.documentElement.style;
      for (const [name, value] of colors) page.setProperty(name, value);
      onCleanup(() => colors.forEach(([name]) => page.removeProperty(name)));
    });
    styles.addAppletLoadedStyle();
    inject(DestroyRef).onDestroy(() => styles.removeAppletLoadedStyle());
  }

  private colors(): Record<string, string> {
    const [primaryColor, primaryTextColor, secondaryColor, secondaryTextColor, linkColor, linkTextColor] =
      PALETTES[this.palette() as keyof typeof PALETTES];
    const colors = { primaryColor, primaryTextColor, secondaryColor, secondaryTextColor, linkColor, linkTextColor };
    return colorVariables(colors as Applet);
  }
}
