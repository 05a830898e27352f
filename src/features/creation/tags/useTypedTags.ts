import { useState } from 'react';

/** Removes surrounding spaces and then leading "#" characters. */
function normalizeTypedTag(text: string): string {
  return text.trim().replace(/^#+/, '');
}

/**
 * Keeps the tags that the author types. They are never saved, because a work can only have tags
 * from the server's list.
 */
export function useTypedTags() {
  const [text, setText] = useState('');
  const [tags, setTags] = useState<readonly string[]>([]);
  const add = () => {
    const tag = normalizeTypedTag(text);
    if (tag === '' || tags.includes(tag)) return;
    setTags([...tags, tag]);
    setText('');
  };
  const remove = (tag: string) => setTags(tags.filter((typed) => typed !== tag));
  return { text, setText, tags, add, remove };
}
