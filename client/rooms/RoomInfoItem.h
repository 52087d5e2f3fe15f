#pragma once
#include "client/core/OV_RoomInfo.h"
#include "client/ui/PoolObject.h"

class FontSelector;
class UI_Button;
class UI_Image;

// A tier of tables to choose from: what it costs, and how many play there.
class RoomInfoItem : public PoolObject {
public:
    void Initialise(const OV_RoomInfo& roomInfo);
    void onItemClicked();
    void RoomInfoUpdated(bool);
    void onPhotonNetworkConnected(bool);
    void onMessageBoxOKClicked(int returnedCode);
    Routine ReconnectBehaviour();

    void enabled() override;

    Ref<UI_Button> btnItem;
    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<SceneObject> objCoin, objGem, objAllInMode;
    Ref<FontSelector> txtTitle, txtAmount, txtHighestBet, txtPlayers;
    OV_RoomInfo roomInfo;
    EnvironmentType environmentType = EnvironmentType::None;
    bool bConnectingToPhotonNetwork = false;  // taps again once the room service is there
    std::int64_t requiredCoins = 0, requiredGems = 0;

private:
    bool canPay(std::int64_t money, std::int64_t required, const char* text, int answer);
};
