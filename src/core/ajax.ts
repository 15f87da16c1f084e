export interface AjaxOptions {
  url: string;
  type?: 'GET' | 'POST';
  data?: Record<string, string | number | boolean>;
  success?: (text: string) => void;
  /** Gets the status, 0 when the request did not complete. */
  error?: (status: number) => void;
}

/** A form-encoded web request, as the channel partners expect it. It never rejects. */
export async function ajax({ url, type = 'GET', data, success, error }: AjaxOptions): Promise<void> {
  const fields = [...Object.entries(data ?? {}), ['t', Math.random()]];
  const form = fields.map((field) => field.map(encodeURIComponent).join('=')).join('&');
  const request =
    type === 'GET'
      ? fetch(`${url}?${form}`)
      : fetch(url, { method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, body: form });
  const answer = await request
    .then(async (response) => (response.ok ? await response.text() : response.status))
    .catch(() => 0);
  if (typeof answer === 'string') success?.(answer);
  else error?.(answer);
}
