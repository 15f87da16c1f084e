/** Copies the text and leaves what the user has selected as it was. Tells whether it worked. */
export function webCopyString(text: string): boolean {
  const selection = getSelection();
  const selected = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true });
  field.style.cssText = 'position: fixed; left: -9999px';
  document.body.append(field);
  field.select();
  try {
    // The newer clipboard interface is missing in web views and on plain HTTP.
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    field.remove();
    selection?.removeAllRanges();
    if (selected) selection?.addRange(selected);
  }
}
