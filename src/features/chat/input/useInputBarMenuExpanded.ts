import { useCallback, useEffect, useRef, useState } from 'react';
import { type ChatPair, getChatState, setChatState } from './chatState';

/** Whether the attachment grid is open; each conversation comes back as it was left. */
export function useInputBarMenuExpanded({ currentUserId, otherUserId }: ChatPair) {
  const [expanded, setShown] = useState(false);
  // What was stored may be read only after the user has pressed the button.
  const isChosen = useRef(false);

  useEffect(() => {
    let isCurrent = true;
    isChosen.current = false;
    void getChatState({ currentUserId, otherUserId }).then(({ expandPlusMenu }) => {
      if (isCurrent && !isChosen.current && expandPlusMenu !== undefined) setShown(expandPlusMenu);
    });
    return () => {
      isCurrent = false;
    };
  }, [currentUserId, otherUserId]);

  const setExpanded = useCallback(
    (value: boolean) => {
      isChosen.current = true;
      setShown(value);
      setChatState({ currentUserId, otherUserId }, { expandPlusMenu: value }).catch((error) =>
        console.warn('[useInputBarMenuExpanded]', error),
      );
    },
    [currentUserId, otherUserId],
  );

  return { expanded, setExpanded };
}
