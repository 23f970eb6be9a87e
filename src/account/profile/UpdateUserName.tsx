import { useState } from 'react';
import { LOADING } from '../../app/api';
import { getLocalStaff, saveLocalStaff } from '../../app/NativeUtils/store';
import { NameForm } from '../../common/form/NameForm';
import { requestChangeProfileProperty } from '../AccountApi';

export default function UpdateUserName() {
  const [known] = useState(() => getLocalStaff().name);
  async function rename(name: string) {
    await requestChangeProfileProperty({ name }, LOADING);
    saveLocalStaff({ ...getLocalStaff(), name });
  }
  return <NameForm label="姓名" placeholder="请输入姓名" name={known} rename={rename} />;
}
