/**
 * Prints the page's object alone, live as it is: what has been typed and drawn is on paper too. The marks tell the
 * stylesheet of the print widget what to leave out, and wide tables that they can't scroll there.
 */
export function printObject(): void {
  const marked = [document.body, document.querySelector('applet-object-detail')];
  const toggle = (isPrinting: boolean) => marked.forEach((each) => each?.classList.toggle('on-paper', isPrinting));
  toggle(true);
  addEventListener('afterprint', () => toggle(false), { once: true });
  print();
}
