/*
 * Makes the row and its click handler known to the engine by name.
 */
#include "client/rewards/ReferralPlayerItem.h"

SCRIPT(ReferralPlayerItem, PoolObject, onItemClicked)
