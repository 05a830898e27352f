// Nothing to do on a phone, where the router passes each link through `redirectSystemPath`.
export {};
