export interface FileInputOptions {
  accept: string;
  multiple: boolean;
  capture?: string;
}

/** Browsers go by what their system knows, and many don't know the films of an iPhone. */
const withType = (file: File): File =>
  !file.type && /\.mov$/i.test(file.name) ? new File([file], file.name, {type: 'video/quicktime'}) : file;

/** Lets the user choose files. Gives an empty list when they change their mind. */
export function chooseFiles({accept, multiple, capture}: FileInputOptions): Promise<File[]> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  input.multiple = multiple;
  if (capture) input.setAttribute('capture', capture);
  input.style.display = 'none';
  // Some browsers report nothing for an input that is not on the page.
  document.body.append(input);
  return new Promise(resolve => {
    const finish = () => {
      input.remove();
      resolve([...(input.files ?? [])].map(withType));
    };
    input.addEventListener('change', finish, {once: true});
    input.addEventListener('cancel', finish, {once: true});
    input.click();
  });
}
