interface Facts {
  address: string;
  fields: Record<string, string>;
}

/** Leaves the document by a form that it posts: a site that signs somebody in so takes no other way. */
export function run({ address, fields }: Facts): void {
  const form = document.createElement('form');
  form.method = 'POST';
  form.action = address;
  for (const [name, value] of Object.entries(fields)) {
    const field = document.createElement('input');
    field.type = 'hidden';
    field.name = name;
    field.value = value;
    form.append(field);
  }
  document.documentElement.append(form);
  form.submit();
}
