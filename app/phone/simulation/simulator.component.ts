import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { SimulatedPageComponent } from './simulated-page.component';
import { SimulatedPhone } from './simulated-phone';

/** The outside of the simulated phone: what a hand, a camera and the outside world do to it. For developers only. */
@Component({
  selector: 'phone-simulator',
  imports: [FormField, SimulatedPageComponent],
  templateUrl: './simulator.component.html',
  styleUrl: './simulator.component.css',
})
export class SimulatorComponent {
  protected readonly phone = inject(SimulatedPhone);
  private readonly shell = inject(NativeShellService);
  protected readonly state = form(this.phone.state);
  protected readonly push = form(signal({ title: 'Today', message: 'Fresh buns at ten', address: 'lotsen' }));
  protected readonly link = form(signal({ address: 'https://example.com/timetable.pdf' }));
  protected readonly code = form(signal({ text: '' }));
  /** The phone shows the last question over the ones before. */
  protected readonly question = computed(() => this.phone.questions().at(-1));

  protected onSend(): void {
    const { title, message, address } = this.push().value();
    this.phone.pushMessages.next({ aps: { alert: { title, body: message } }, 'gcm.notification.url': address });
  }
  protected onOpen(): void {
    this.shell.openInAppBrowser(this.link.address().value(), '#0b6370', '#ffffff');
  }
  protected onNewId(): void {
    this.phone.installationIds.next(crypto.randomUUID());
  }
  protected onRestart(): void {
    location.reload();
  }
}
