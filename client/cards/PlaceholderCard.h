#pragma once
#include "engine/engine.h"
#include "online/rooms/RoomClient.h"

// A face-down card that flies from the deck to where a card is dealt.
class PlaceholderCard : public Script {
public:
    void created() override;

    void MoveTo(SceneObject& anchor, const Player& player, const std::string& strCardInfo, bool bRemote);
    void MoveTo(Vec3 tarPos, Vec3 targetRot, const Player& player, const std::string& strCardInfo, bool bRemote);
    void MoveBankerCardTo(Vec3 tarPos, const std::string& strCardInfo);
    void Hide();
    void MoveToOriginalPosition();

    Vec2 origPos;  // on the deck
    std::string strCardInfo;
    bool bRemote = false;
    Player player;

private:
    void FlyTo(Vec2 position, float rotation, float size, const Player& player, const std::string& strCardInfo,
               bool bRemote);
    void Arrived();
};
