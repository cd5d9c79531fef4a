import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'footer',
  imports: [TranslatePipe],
  template: `<div class="footer">{{ 'footer.component.html.Velko applets for everyone' | translate }}</div>`,
})
export class AdminFooterComponent {}
