#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

ENUM(BattleConditionType,
    VALUE(None),
    VALUE(Champion),
    VALUE(Hero),
    VALUE(Origin),
    VALUE(Class))

ENUM(ConditionSelectionType,
    VALUE(None),
    VALUE(Random),
    VALUE(LeastUsed),
    VALUE(LowestLevel))

RECORD(FormationConditionDefinitionConfig, Record,
    FIELD(ConditionType, "c"),
    FIELD(ConditionSelectionType, "co"))

RECORD(GameTaskCustomRewardConfig, Record,
    FIELD(RunesAmount, "rA"),
    FIELD(GuildSoftCurrencyAmount, "gSCA"),
    FIELD(GuildPremiumCurrencyAmount, "gPCA"))

RECORD(GameTaskConfig, Record,
    FIELD(Id, "i"),
    FIELD(Amount, "a"),
    FIELD(Repeatable, "r"),
    FIELD(CustomReward, "cR"),
    FIELD(FormationConditionDefinition, "f"))

RECORD(QuestsConfig, Record,
    FIELD(NumberOfDailyQuests, "n"),
    FIELD(DailyQuestRewardAmount, "d"),
    FIELD(DailyQuestGroups, "da"),
    FIELD(NumberOfWeeklyQuests, "nu"),
    FIELD(WeeklyQuestRewardAmount, "w"),
    FIELD(WeeklyQuestsGroups, "we"),
    FIELD(StartingQuestList, "s"),
    FIELD(NumberOfGuildQuests, "nOGQ"),
    FIELD(GuildQuestsGroups, "gQGs"))

std::string FormationConditionDefinitionConfig::ToString() const
{
    return std::string(NameOfValue(ConditionType)) + " : " + std::string(NameOfValue(ConditionSelectionType));
}

std::string GameTaskConfig::ToString() const
{
    const std::string text = Id + " " + std::to_string(Amount);
    return FormationConditionDefinition && FormationConditionDefinition->HasCondition()
               ? text + " " + FormationConditionDefinition->ToString()
               : text;
}

}
