/** Nobody stays here: the gate leads on to the sign-in or to the tabs, as soon as it knows who has come. */
export default function Index() {
  return null;
}
