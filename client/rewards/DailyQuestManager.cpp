#include "client/rewards/DailyQuestManager.h"

#include "engine/engine.h"

void DailyQuestManager::AddCompletionToDailyQuest(DailyQuestType) { NOT_BUILT(); }
