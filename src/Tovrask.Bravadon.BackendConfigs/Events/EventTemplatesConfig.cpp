#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(EventBaseConfig, Record,
    FIELD(Id, "id"),
    FIELD(EventCreativeId, "eCId"),
    FIELD(AmountOfTokenReward, "aOTR"))

RECORD(TournamentEventConfig, EventBaseConfig,
    FIELD(ChestRewardId, "cRId"),
    FIELD(EventTournamentParameters, "eTPs"),
    FIELD(OpponentsGenerationConfigs, "oGCs"),
    FIELD(ForceArenaId, "fAId"))

RECORD(EventTemplatesConfig, Record,
    FIELD(TournamentEventTemplates, "e"))

Ref<TournamentEventConfig> EventTemplatesConfig::GetConfigById(std::string_view id) const
{
    for (const auto& config : TournamentEventTemplates)
        if (config->Id == id)
            return config;
    return nullptr;
}

}
