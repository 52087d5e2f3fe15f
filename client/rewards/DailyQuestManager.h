#pragma once
#include <string>

#include "engine/scene/describe.h"

// What advances a daily quest. The names are the quest types of the back-end's catalogue.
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

// The progress towards the daily quests, counted on this device.
class DailyQuestManager {
public:
    static void AddCompletionToDailyQuest(DailyQuestType);
};
