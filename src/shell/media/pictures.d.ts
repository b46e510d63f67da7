declare module '*.jpg' {
  const picture: number;
  export default picture;
}

declare module '*.jpeg' {
  const picture: number;
  export default picture;
}

declare module '*.avif' {
  const picture: number;
  export default picture;
}

declare module '*.png' {
  const picture: number;
  export default picture;
}
