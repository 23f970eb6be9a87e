/** Answers a request, in Node as in a page. */
export type Handler = (request: Request) => Promise<Response>;
