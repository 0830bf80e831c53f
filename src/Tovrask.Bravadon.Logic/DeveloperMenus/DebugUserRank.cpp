#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserRank.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Returns the trophies that the backend has set for a developer, or null if the answer contains none.
std::optional<int> GetTrophies(const BackendRankResult& answer)
{
    if (answer.Status == RequestTaskStatus::Failed)
        return std::nullopt;

    for (const auto& update : answer.RankUpdates)
    {
        const bool isForDeveloper = update->RankUpdateType == Networking::BravadonRankUpdateRankUpdateType::Debug_mode;
        if (isForDeveloper && update->RankingsUser)
            return static_cast<int>(update->RankingsUser->Points);
    }
    return std::nullopt;
}

// SetClassicRank does nothing if the player is in no season.
void EnterSeasonIfNeeded(
    Data::RankedModeData& rankedMode, const BackendConfigs::BackendInitializationConfig& backendConfig)
{
    if (!rankedMode.CurrentRankedSeasonId.empty())
        return;

    if (backendConfig.RankedSeasonConfiguration)
        rankedMode.CurrentRankedSeasonId = backendConfig.RankedSeasonConfiguration->SeasonId;
    if (rankedMode.CurrentRankedSeasonId.empty())
        throw InvalidOperationException("There is no ranked season.");
}

}

Task<> DebugUserRank::SetPlayerRank(Ref<Data::PlayerUserData> player, const ApplicationContext* application,
    Networking::ApiClientInfo clientInfo, std::string rankId)
{
    const auto config = application->Configurations.InitializationConfig;
    if (!config || config->RankConfigurations.empty())
        throw InvalidOperationException("The backend has no ranks.");
    const int minimumTrophies = RankConfigurationHelper::GetMinTrophyForRank(config->RankConfigurations, rankId);
    EnterSeasonIfNeeded(*player->RankedMode, *config);

    // If the backend does not answer, the rank changes only on this device.
    const std::optional<int> trophies =
        GetTrophies(co_await DebugBackendRankSetter::SetRank(std::move(clientInfo), rankId));
    const auto rank = New<Data::RankData>();
    rank->RankId = rankId;
    rank->Trophies = trophies.value_or(minimumTrophies);
    SetClassicRank(*player, *rank, application->Catalogs);
}

}
