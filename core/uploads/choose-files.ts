/** Opens the browser's file chooser. Must be called by a click. */
export function chooseFiles(accept: string, isMultiple: boolean, onChosen: (files: File[]) => void): void {
  const chooser = document.createElement('input');
  chooser.type = 'file';
  chooser.accept = accept;
  chooser.multiple = isMultiple;
  chooser.addEventListener('change', () => onChosen([...(chooser.files ?? [])]));
  chooser.click();
}
