#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonStartStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/RankedMode/PrepareSeasonProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Logic
{

using Data::RankChangeType;
namespace TraceMetadata = Native::TraceMetadata;

namespace
{

Task<LoaderResult> LoadInheritance(const ApplicationContext* application, Ref<Data::PlayerUserData> player)
{
    const BackendRankResult result = co_await BackendRankProvider::Fetch(GetClientInfo());
    if (result.Status != RequestTaskStatus::Completed)
        co_return LoaderResult::Failed;

    ProcessBackendRankUpdates(*player, result.RankUpdates, application->Catalogs);
    if (TryGetRankChangeByType(*player, RankChangeType::Inheritance))
        co_return LoaderResult::Succeeded;

    const auto* season = RankedBackend(*application).Season();
    TraceMetadata::ReportNonFatalError(Format("Couldn't fetch Inheritance rank change from BE. Local season id: {0}, "
                                              "Season config available: {1}, Season config id: {2}",
        player->RankedMode->CurrentRankedSeasonId, season ? "True" : "False", season ? season->SeasonId : ""));
    // Without an inherited rank, the screens for the season's end are skipped, and the new season just starts.
    player->RankedMode->CurrentRankedSeasonId.clear();
    co_return LoaderResult::Succeeded;
}

}

bool RankedSeasonStartStateModel::IsPlayersFirstSeason() const { return !HasRankToLoad(*user.CurrentPlayer()); }

Task<RequestTaskStatus> RankedSeasonStartStateModel::SetupSeason()
{
    const auto* season = RankedBackend(application).Season();
    if (!season)
        co_return RequestTaskStatus::Failed;
    if (IsPlayersFirstSeason())
        co_return co_await FetchStartingRankAsync(season->SeasonId);
    co_return co_await PrepareSeasonAsync(season->SeasonId);
}

Task<RequestTaskStatus> RankedSeasonStartStateModel::FetchStartingRankAsync(std::string seasonId)
{
    const BackendRankResult result = co_await BackendRankProvider::Fetch(GetClientInfo());
    if (result.Status == RequestTaskStatus::Failed)
        co_return result.Status;

    Data::PlayerUserData& player = *user.CurrentPlayer();
    player.RankedMode->CurrentRankedSeasonId = seasonId; // Set first, because no rank can be set outside a season.
    ProcessBackendRankUpdates(player, result.RankUpdates, application.Catalogs);
    const bool wasRankInherited = TrySetInheritedRank();
    if (wasRankInherited) // In the first season, there should be no rank to inherit.
        TraceMetadata::ReportNonFatalError(
            "Inheritance was provided from BE for players first season and will be set as starting rank. Season id: " +
            seasonId);
    co_return result.Status;
}

Task<RequestTaskStatus> RankedSeasonStartStateModel::PrepareSeasonAsync(std::string seasonId)
{
    PrepareSeasonProvider provider(GetClientInfo());
    if (co_await provider.GetAsync() == RequestTaskStatus::Failed)
        co_return RequestTaskStatus::Failed;

    user.CurrentPlayer()->RankedMode->CurrentRankedSeasonId = seasonId;
    const bool wasRankInherited = TrySetInheritedRank();
    if (!wasRankInherited)
        TraceMetadata::ReportNonFatalError(
            "Inheritance was not provided from BE on season end so rank will not be set for the new "
            "season at start. Season id: " +
            seasonId);
    co_return RequestTaskStatus::Completed;
}

bool RankedSeasonStartStateModel::TrySetInheritedRank() const
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    const Ref<Data::RankChangeData> inheritance = TryGetRankChangeByType(player, RankChangeType::Inheritance);
    if (!inheritance)
        return false;

    player.RankedMode->RankChangeQueue.Remove(inheritance);
    // An error must not stop the start of the season, because the player could not leave its screen.
    Guard([&] { SetClassicRank(player, *inheritance->ToRank, application.Catalogs); });
    return true;
}

AsyncLoader RankInheritanceAsyncLoader(const ApplicationContext& application, Ref<Data::PlayerUserData> player)
{
    return [&application, player] { return LoadInheritance(&application, player); };
}

}
