import { Component, computed, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { isEmail, type Protocol, protocolOf, PROTOCOLS, restOf, wholeAddress } from './external-address';
import { LabelledDirective } from './labelled.directive';

/** An address outside the system. Its value is the whole address; the protocol is chosen, or comes with what is typed. */
@Component({
  selector: 'address-control',
  imports: [LabelledDirective, TranslatePipe],
  template: `
    <div class="input-group">
      <select
        #choice
        class="form-select flex-grow-0 w-auto"
        [attr.aria-label]="'address-control.component.html.Protocol' | translate"
        [disabled]="disabled()"
        (change)="onChoose(protocols[choice.selectedIndex]!)"
      >
        @for (each of protocols; track each) {
          <option [selected]="each === shownProtocol()">{{ each }}</option>
        }
      </select>
      <input
        #field
        labelled
        type="url"
        class="form-control"
        [placeholder]="placeholder() | translate"
        [disabled]="disabled()"
        [value]="rest()"
        (input)="onType(field.value)"
      />
    </div>
  `,
})
export class AddressControlComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly disabled = input(false);
  /** A translation key. */
  readonly placeholder = input('');
  /** The last choice. It stands before an address that has no protocol of its own. */
  readonly protocol = model<Protocol>('https://');

  protected readonly protocols = PROTOCOLS;
  protected readonly shownProtocol = computed(() => protocolOf(this.value()) ?? this.protocol());
  protected readonly rest = computed(() => restOf(this.value()));

  protected onChoose(protocol: Protocol): void {
    this.value.set(wholeAddress(this.rest(), protocol));
    this.protocol.set(protocol);
  }
  protected onType(text: string): void {
    const address = text.trim();
    const shown = this.shownProtocol();
    const kept = shown === 'mailto:' && !address.includes('@') ? this.protocol() : shown;
    const protocol = protocolOf(address) ?? (isEmail(address) ? 'mailto:' : kept);
    this.value.set(wholeAddress(text, protocol));
    if (protocol !== 'mailto:') this.protocol.set(protocol); // that came with an e-mail address, for this one alone
  }
}
