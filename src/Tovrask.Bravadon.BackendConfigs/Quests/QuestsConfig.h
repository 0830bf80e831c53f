#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

enum class BattleConditionType
{
    None,
    Champion,
    Hero,
    Origin,
    Class,
};
ENUM_TYPE(BattleConditionType)

enum class ConditionSelectionType
{
    None,
    Random,
    LeastUsed,
    LowestLevel,
};
ENUM_TYPE(ConditionSelectionType)

struct FormationConditionDefinitionConfig : Record
{
    BattleConditionType ConditionType{};
    BackendConfigs::ConditionSelectionType ConditionSelectionType{};
    RECORD_TYPE

    bool HasCondition() const { return ConditionType != BattleConditionType::None; }
    std::string ToString() const; // for example "Champion : Random"
};

struct GameTaskCustomRewardConfig : Record
{
    int RunesAmount = 0;
    int GuildSoftCurrencyAmount = 0;
    int GuildPremiumCurrencyAmount = 0;
    RECORD_TYPE
};

struct GameTaskConfig : Record
{
    std::string Id;
    int Amount = 0;
    bool Repeatable = false;
    Ref<GameTaskCustomRewardConfig> CustomReward; // only for guild quests
    Ref<FormationConditionDefinitionConfig> FormationConditionDefinition;
    RECORD_TYPE

    std::string ToString() const; // For developer menus.
};

struct QuestsConfig : Record
{
    int NumberOfDailyQuests = 0;
    int DailyQuestRewardAmount = 0; // Battle points.
    List<List<Ref<GameTaskConfig>>> DailyQuestGroups;
    int NumberOfWeeklyQuests = 0;
    int WeeklyQuestRewardAmount = 0;
    List<List<Ref<GameTaskConfig>>> WeeklyQuestsGroups;
    List<Ref<GameTaskConfig>> StartingQuestList; // the first quests of a new player
    int NumberOfGuildQuests = 0;
    List<List<Ref<GameTaskConfig>>> GuildQuestsGroups;
    RECORD_TYPE
};

}
