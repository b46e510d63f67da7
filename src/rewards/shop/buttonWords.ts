/** On the buttons of frames and badges. They are Spanish in every language. */
export const BUY = 'Comprar';
export const USE = 'Usar';
export const EQUIPPED = 'Equipado';
