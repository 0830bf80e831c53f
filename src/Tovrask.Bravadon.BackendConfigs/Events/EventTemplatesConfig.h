#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct EventTournamentParametersConfig;
struct OpponentsGenerationConfig;

// A template that events are made from.
struct EventBaseConfig : Record
{
    std::string Id;
    std::string EventCreativeId;
    int AmountOfTokenReward = 0;
    RECORD_TYPE
};

struct TournamentEventConfig : EventBaseConfig
{
    std::string ChestRewardId;
    Ref<EventTournamentParametersConfig> EventTournamentParameters;
    List<Ref<OpponentsGenerationConfig>> OpponentsGenerationConfigs;
    std::string ForceArenaId; // If empty, the arena of a league is used.
    RECORD_TYPE

    const std::string& EventHistoryId() const { return EventCreativeId; }
};

struct EventTemplatesConfig : Record
{
    List<Ref<TournamentEventConfig>> TournamentEventTemplates;
    RECORD_TYPE

    Ref<TournamentEventConfig> GetConfigById(std::string_view id) const; // Null for an unknown id.
};

}
