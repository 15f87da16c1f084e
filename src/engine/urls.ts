const ABSOLUTE = /^([a-z][a-z\d+.-]*:|\/\/)/i;

let rule = (path: string) => path;
let base = '';

/** Every relative path goes through the rule (a version folder, "?ver=…") before the base is put in front. */
export function setUrlRule(next: (path: string) => string) {
  rule = next;
}

export function setBasePath(next: string) {
  base = next;
}

export const resolveUrl = (path: string) => (ABSOLUTE.test(path) ? path : base + rule(path));
