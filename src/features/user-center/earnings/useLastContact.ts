import { useEffect, useState } from 'react';
import { useCurrentUser } from '@/platform/session/useGlobalAuthStore';
import {
  type EarningsWithdrawContact,
  EarningsWithdrawContactType,
} from '@/shared/energy/earnings';
import { loadLastContact } from './lastContact';

const NO_CONTACT: EarningsWithdrawContact = {
  contact_type: EarningsWithdrawContactType.Wechat,
  contact_account: '',
};

/** Returns the contact from the user's last withdrawal on this device, or an empty one. */
export function useLastContact(): EarningsWithdrawContact {
  const userId = useCurrentUser()?.user_id;
  const [contact, setContact] = useState(NO_CONTACT);
  useEffect(() => {
    if (userId === undefined) return;
    loadLastContact(userId).then((stored) => stored && setContact(stored));
  }, [userId]);
  return contact;
}
