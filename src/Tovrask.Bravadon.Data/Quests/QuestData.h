#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;
struct GameTaskData;

struct QuestData : Record
{
    List<Ref<GameTaskData>> DailyQuests;
    List<Ref<GameTaskData>> WeeklyQuests;
    List<Ref<GameTaskData>> GuildQuests;
    int UnclaimedDailyQuestRewards = 0; // Battle points of quests that were done and not claimed before the reset.
    int UnclaimedWeeklyQuestRewards = 0;
    bool DidEnterScreenAfterReset = false;
    RECORD_TYPE
};

// A cell of the quest screen.
struct QuestCellData
{
    std::string LocalizedDescription;
    std::string LocalizedInfoTooltipDescription;
    Ref<CurrencyData> Reward;
    int QuestCount = 0;
    int QuestRequirement = 0;
    bool IsDone = false;
    bool WasCollected = false;
    bool IsRepeatable = false;
};

}
