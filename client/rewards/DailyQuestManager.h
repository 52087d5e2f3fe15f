#pragma once
#include "engine/engine.h"

// What a table reports; a quest's type is one of these names.
enum class DailyQuestType {
    shan_koe_mee_2x,
    shan_koe_mee_3x,
    shan_koe_mee_5x,
    shan_koe_mee_auto,
    shan_koe_mee_win,
    shan_koe_mee_lost,
    tamrel_win,
    tamrel_play,
    tamrel_lose,
    tamrel_two_pairs,
    tamrel_three_of_a_kind,
    tamrel_four_of_a_kind,
    tamrel_full_house,
    tamrel_straight,
    tamrel_flush,
    tamrel_royal_straight,
    poker_two_pairs,
    poker_three_of_a_kind,
    poker_four_of_a_kind,
    poker_full_house,
    poker_straight,
    poker_flush,
    poker_royal_straight,
    poker_won,
    poker_lost,
};
NAMES(DailyQuestType, shan_koe_mee_2x, shan_koe_mee_3x, shan_koe_mee_5x, shan_koe_mee_auto, shan_koe_mee_win,
      shan_koe_mee_lost, tamrel_win, tamrel_play, tamrel_lose, tamrel_two_pairs, tamrel_three_of_a_kind,
      tamrel_four_of_a_kind, tamrel_full_house, tamrel_straight, tamrel_flush, tamrel_royal_straight, poker_two_pairs,
      poker_three_of_a_kind, poker_four_of_a_kind, poker_full_house, poker_straight, poker_flush, poker_royal_straight,
      poker_won, poker_lost)

// Counts, on this device and for each player, how often today's quests were completed and which were claimed. A type
// counts for the quest of that type in GlobalVariables::dataArrayDailyQuests, so nothing counts before the list was
// fetched.
class DailyQuestManager : public Script {
public:
    static void AddCompletionToDailyQuest(DailyQuestType type);
    static void AddCompletionToDailyQuest(const std::string& daily_quest_id);
    static std::int32_t GetNumTimesCompleted(const std::string& daily_quest_id);
    static bool HasClaimed(const std::string& daily_quest_id);
    static void MarkDailyQuestAsClaimed(const std::string& daily_quest_id);
    static void ResetDailyQuests();
    static void BeginDay();     // clears the counters when their day is over
    static std::int64_t Day();  // of the counters, counted from 1970
};
