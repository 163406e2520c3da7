export { default } from './change-phone.example'
