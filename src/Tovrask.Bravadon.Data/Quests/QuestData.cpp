#include "Tovrask.Bravadon.Data/Quests/QuestData.h"

#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(QuestData, Record,
    FIELD(DailyQuests),
    FIELD(WeeklyQuests),
    FIELD(GuildQuests),
    FIELD(UnclaimedDailyQuestRewards),
    FIELD(UnclaimedWeeklyQuestRewards),
    FIELD(DidEnterScreenAfterReset))

}
