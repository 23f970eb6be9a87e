export { CustomButton } from '../../app/CustomButton';
