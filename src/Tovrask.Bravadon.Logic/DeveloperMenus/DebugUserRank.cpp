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

std::optional<int> GetTrophies(const BackendRankResult& answer)
{
    if (answer.Status != RequestTaskStatus::Failed)
        for (const auto& update : answer.RankUpdates)
            if (update->RankUpdateType == Networking::BravadonRankUpdateRankUpdateType::Debug_mode &&
                update->RankingsUser)
                return static_cast<int>(update->RankingsUser->Points);
    return {};
}

}

Task<> DebugUserRank::SetPlayerRank(Ref<Data::PlayerUserData> player, const ApplicationContext* application,
    Networking::ApiClientInfo clientInfo, std::string rankId)
{
    const auto config = application->Configurations.InitializationConfig;
    if (!config || config->RankConfigurations.empty())
        throw InvalidOperationException("The backend has no ranks.");
    const int minimum = RankConfigurationHelper::GetMinTrophyForRank(config->RankConfigurations, rankId);

    std::string& season = player->RankedMode->CurrentRankedSeasonId;
    if (season.empty() && config->RankedSeasonConfiguration)
        season = config->RankedSeasonConfiguration->SeasonId;
    if (season.empty())
        throw InvalidOperationException("There is no ranked season.");

    const std::optional<int> trophies =
        GetTrophies(co_await DebugBackendRankSetter::SetRank(std::move(clientInfo), rankId));
    const auto rank = New<Data::RankData>();
    rank->RankId = rankId;
    rank->Trophies = trophies.value_or(minimum);
    SetClassicRank(*player, *rank, application->Catalogs);
}

}
