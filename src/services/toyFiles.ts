/** Extra sounds of materials, by their path under `assets/`. None are shipped: whoever looks one up stays silent. */
export const TOY_FILES: Partial<Record<string, string>> = {}
