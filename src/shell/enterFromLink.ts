// On a phone, the router itself passes each link through `redirectSystemPath`.
export {};
