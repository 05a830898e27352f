import { useCallback, useEffect, useRef, useState } from 'react';
import { type ChatPair, getChatState, setChatState } from './chatState';

/** Whether the attachment grid is open, remembered for each conversation. */
export function useInputBarMenuExpanded({ currentUserId, otherUserId }: ChatPair) {
  const [expanded, setExpandedState] = useState(false);
  // Once the user has opened or closed the grid, a stored value that loads late is ignored.
  const isSetByUser = useRef(false);

  useEffect(() => {
    let isCurrent = true;
    isSetByUser.current = false;
    void getChatState({ currentUserId, otherUserId }).then(({ expandPlusMenu }) => {
      if (isCurrent && !isSetByUser.current && expandPlusMenu !== undefined) {
        setExpandedState(expandPlusMenu);
      }
    });
    return () => {
      isCurrent = false;
    };
  }, [currentUserId, otherUserId]);

  const setExpanded = useCallback(
    (value: boolean) => {
      isSetByUser.current = true;
      setExpandedState(value);
      setChatState({ currentUserId, otherUserId }, { expandPlusMenu: value }).catch((error) =>
        console.warn('[useInputBarMenuExpanded]', error),
      );
    },
    [currentUserId, otherUserId],
  );

  return { expanded, setExpanded };
}
