/*
 * Fills the shared name form with the user's stored name and saves a new one as a profile
 * property.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { getLocalStaff } from '../../app/NativeUtils/store';
import { NameForm } from '../../common/form/NameForm';
import { requestChangeProfileProperty } from '../AccountApi';

export default function UpdateUserName() {
  // Read once, on the first render, so the starting name stays fixed while the page is open.
  const [known] = useState(() => getLocalStaff().name);
  const rename = (name: string) => requestChangeProfileProperty({ name }, LOADING);
  return <NameForm label="姓名" placeholder="请输入姓名" name={known} rename={rename} />;
}
