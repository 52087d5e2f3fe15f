#pragma once
#include "client/table/Avater.h"

enum class Emoji : int;

// The seats of the table. Round events that it passes on reach the local player's seat only; that seat tells the
// others.
class AvaterManager : public Script {
public:
    static AvaterManager* instance() { return sceneSingleton<AvaterManager>(); }
    void created() override;

    // ---- the seats, by seat index
    void InitialiseAvaters();
    void AssignAvater(int index, Avater*);
    void RemoveAvater(int index);
    void AssignMainAvater(Avater*);
    void GetAllAvatersLeft();
    void DestroyAllAvaters();

    // ---- places at the table, alike on every client; (0, 0, 0) for who has none
    Vec3 GetAvaterPosition(const Player&) const;
    Vec3 GetMyAvaterPosition() const;
    Vec3 GetBoxMyAvaterPosition() const;
    // Where such a place lies on this screen: the table is turned so that the local player sits below.
    Vec3 SeenPosition(Vec3 position) const;

    // ---- to the local player's seat
    void StartTimer(const Player&);
    void StopTimer(const Player&);
    void ShowPlaceBet();
    void ShowEmoji(const Player& emojiPlayer, int type);
    void ShowChatMessage(const std::string& user_id, const std::string& message);
    void SendGiftToEveryone(const OV_IngameGift& ingameGift);
    void UpdateMoney();
    void UpdatePlayerInfo();
    void CheckFirstCards();
    void CheckDealer();
    void AddCard(int curCardIndex, const std::string& strCardInfo);
    void ResetAvaters();
    void ShowAvaterFold();
    void HideAvaterFold();
    void ShowAvaterScores(int scores);
    void HideAvaterScores();
    void ShowBetMoney(std::int64_t money);
    void HideBetMoney();
    void ShowDealerStatus();
    void ShowAvaterFinalScores(const std::string& finalScores);
    void CalculateWinLost(const std::vector<Player>& winnerList, int excludedIndex = -1);
    void CalculateWinLostTamrel(const std::vector<PokerHandComparer>& winnersList);
    void CalculateWinLostBlackJack(const Player& dealer);
    void ShowWinLostShanKoeMee(const Player& dealer);

    Ref<Avater> myAvater;
    Ref<SceneObject> txtMyAvaterTextSpawnPoint;  // of the local player's own box
    Refs<SceneObject> textSpawnpoints;           // one for each seat, which hangs there
    Refs<SceneObject> placesOfFive;              // where they are at a table for five, from the own one on
    std::vector<Ref<Avater>> avaters;
    Refs<SceneObject> objAvaters;  // collected to be destroyed

private:
    Avater* Mine() const;  // none without a player, either
    Vec3 PlaceOf(const SceneObject* anchor) const;
    void TurnTable(int ownSeat);

    std::vector<Vec2> places;  // of the anchors, before the table is turned
};
