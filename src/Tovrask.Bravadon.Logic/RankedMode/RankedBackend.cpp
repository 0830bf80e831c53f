#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

const BackendInitializationConfig* RankedBackend::Config() const
{
    return application.Configurations.InitializationConfig.Get();
}

const RankedSeasonBackendConfig* RankedBackend::Season() const
{
    return Config() ? Config()->RankedSeasonConfiguration.Get() : nullptr;
}

bool RankedBackend::IsSeasonActive() const { return Logic::IsSeasonActive(Season()); }

bool RankedBackend::HasSeasonChanged(const Data::PlayerUserData& player) const
{
    const std::string& entered = player.RankedMode->CurrentRankedSeasonId;
    return !entered.empty() && Season() && Season()->SeasonId != entered;
}

const RankedSeasonRewardsConfig& RankedBackend::SeasonRewards() const
{
    return *application.Configurations.Get(&CdnItemConfigs::RankedSeasonRewardsConfig);
}

bool RankedBackend::AreSeasonRewardsOffered() const { return IsSeasonActive() && SeasonRewards().IsEnabled; }

bool RankedBackend::HasRanks() const { return Config() && !Config()->RankConfigurations.empty(); }

Data::TrophySpan RankedBackend::GetTrophySpan(std::string_view rankId) const
{
    const auto next =
        HasRanks() ? RankConfigurationHelper::TryGetNextRankData(Config()->RankConfigurations, rankId) : nullptr;
    if (!next)
        return {};
    return {
        .Minimum = RankConfigurationHelper::GetMinTrophyForRank(Config()->RankConfigurations, rankId),
        .Next = next->MinTrophies,
    };
}

bool RankedBackend::IsMythicRank(std::string_view rankId) const
{
    return HasRanks() && RankConfigurationHelper::IsMythicRank(Config()->RankConfigurations, rankId);
}

}
