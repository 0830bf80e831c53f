/*
 * Groups daily, weekly and guild tasks in separate lists of base references, so one list can mix
 * task types.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct GameTaskDocument;

struct QuestDocument : Record
{
    List<Ref<GameTaskDocument>> DailyQuests;
    List<Ref<GameTaskDocument>> WeeklyQuests;
    List<Ref<GameTaskDocument>> GuildQuests;
    int UnclaimedDailyQuestRewards = 0;
    int UnclaimedWeeklyQuestRewards = 0;
    bool DidEnterScreenAfterReset = false;
    RECORD_TYPE
};

}
