/*
 * Turns what a player does into named events, and describes the records of the back-end's
 * statistics. The Add methods fix the event's name and end in report, purchases by way of bought,
 * which adds the amount and the store type. As they all meet in report, a fact that every event
 * needs has one place to go. The statistics record and its row take no part in this: they only
 * read and show.
 */
#pragma once
#include <string>

#include "client/core/OV_Resource.h"
#include "client/ui/PoolObject.h"
#include "engine/device/device.h"

// The name is enough for the Ref members below; code that uses them needs the full class, as the
// .cpp file includes it.
class FontSelector;

// Reports what players do, each as one event with the player's id and name.
class AnalyticsManager : public Script {
public:
    static AnalyticsManager* instance() { return sceneSingleton<AnalyticsManager>(); }

    // The string is what leaves the app, not the method's name: changing it starts a separate
    // event.
    void AddShareOnFacebook() { report("share_on_facebook"); }
    void AddFacebookFriendsInvited() { report("facebook_friends_invited"); }
    void AddPlayGameSession() { report("game_session_played"); }
    void AddWatchRewardedVideo() { report("watched_rewarded_video"); }
    // AddCoinBought(500, "x") reports coins_bought with amount 500 and store_type "x".
    void AddCoinBought(int amount, const std::string& store_type) { bought("coins_bought", amount, store_type); }
    void AddGemBought(int amount, const std::string& store_type) { bought("gems_bought", amount, store_type); }
    void AddTicketBought(int amount, const std::string& store_type) { bought("ticket_bought", amount, store_type); }
    void AddVIPBought(int amount, const std::string& store_type) { bought("vip_bought", amount, store_type); }
    void AddCarBought(int amount, const std::string& store_type) { bought("car_bought", amount, store_type); }
    void AddExpBought(int amount, const std::string& store_type) { bought("experience_bought", amount, store_type); }

    static void GetPlayerIDandName(std::string& strID, std::string& strName);
    static void GetUserGenderAndAge(std::string& strGender, int& Age);  // the age is not known

private:
    void bought(const char* event, int amount, const std::string& store_type) {
        report(event, {{"amount", amount}, {"store_type", store_type}});
    }
    // With nothing in `more`, an event carries just the player's id and name.
    void report(const char* event, const Device::Facts& more = {});
};

// An entry of the back-end's own statistics. The requests send nothing; their callbacks never run.
class OV_AnalyticsEvent : public OV_Resource {
public:
    OV_AnalyticsEvent() = default;
    // The body runs after the members have their defaults, so these cannot overwrite what was
    // read. A virtual call from a constructor stays in this class: a derived class that overrides
    // SetData must call its own.
    explicit OV_AnalyticsEvent(const Json& record) { SetData(record); }
    void SetData(const Json& record) override;

    std::string user_id, player_id, name, email, gender, fb_id, type;
    std::int32_t count_right = 0, count_wrong = 0, total_count = 0;
    // An object from the start and not null, so a record without data can still be searched by
    // key.
    Json data = Json::object();

    static void AddAnalytics(std::string, std::string, Json, Reply = {}) {}
    static void GetPlayerAnalyticsData(Reply = {}) {}
    static void GetAllPlayersAnalyticsData(Reply = {}) {}
};

class AnalyticsItem : public PoolObject {
public:
    void FillData(const OV_AnalyticsEvent& record);

    Ref<FontSelector> txtName, txtWrongCount, txtCorrectCount, txtTotal;
    OV_AnalyticsEvent analytics;
};
