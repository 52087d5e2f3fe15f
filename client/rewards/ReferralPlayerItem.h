/*
 * A pooled row with an OV_Player of its own; FillData and onItemClicked do nothing.
 */
#pragma once
#include "client/account/OV_Player.h"
#include "client/ui/PoolObject.h"

class ReferralPlayerItem : public PoolObject {
public:
    void FillData(const OV_Player&) {}
    void onItemClicked() {}

    OV_Player player;
};
