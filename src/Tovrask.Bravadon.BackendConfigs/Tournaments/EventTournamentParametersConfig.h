#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BattleRewardRow;
struct TournamentModifierConfig;

struct MatchmakingParametersConfig : Record
{
    std::string BackendId;
    std::string BackendEventId;
    std::optional<bool> SendSnapshot; // if absent, the tournament type decides
    RECORD_TYPE
};

struct TournamentRewardParameterConfig : Record
{
    std::string Id;
    bool Enabled = false;
    RECORD_TYPE
};

struct EventTournamentTypeConfig : Record
{
    std::string TournamentTypeId;
    Ref<MatchmakingParametersConfig> MatchmakingParameters;
    RECORD_TYPE
};

struct WeightedTournamentTypeConfig : Record
{
    Ref<EventTournamentTypeConfig> Value;
    float Weight = 0;
    RECORD_TYPE
};

struct EventTournamentParametersConfig : Record
{
    List<Ref<WeightedTournamentTypeConfig>> WeightedTournamentTypeConfigs;
    List<Ref<BattleRewardRow>> BattleRewardsOverride;      // null for the usual rewards
    List<Ref<TournamentModifierConfig>> ModifierTemplates; // An event chooses some of these; a dungeon uses all.
    int AmountOfModifiers = 0;
    List<Ref<TournamentRewardParameterConfig>> RewardParameters;
    std::string TournamentTitleOverrideKey;
    RECORD_TYPE
};

}
