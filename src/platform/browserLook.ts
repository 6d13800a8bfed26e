/** Empty on phones: this module only overrides the defaults of browsers. */
export {}
