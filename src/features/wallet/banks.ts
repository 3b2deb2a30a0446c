/** Stands in the list of banks for all of them. */
export const cooperatives = '农村信用合作联社'
