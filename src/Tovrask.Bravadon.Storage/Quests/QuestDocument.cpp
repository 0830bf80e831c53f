/*
 * Maps the task lists, reward counts and reset flag to short JSON keys, with the full task type
 * included.
 */
#include "Tovrask.Bravadon.Storage/Quests/QuestDocument.h"

#include "Tovrask.Bravadon.Storage/Quests/GameTaskDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(QuestDocument, Record,
    FIELD(DailyQuests, "dQs"),
    FIELD(WeeklyQuests, "wQs"),
    FIELD(GuildQuests, "gQs"),
    FIELD(UnclaimedDailyQuestRewards, "uDQRs"),
    FIELD(UnclaimedWeeklyQuestRewards, "uWQRs"),
    FIELD(DidEnterScreenAfterReset, "dESAR"))

}
