#include "Tovrask.Bravadon.Analytics/Armies/ChampionFilterTracker.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

void PostFilterInfo(const Controllers::Context& context, const char* eventId, const Record& data)
{
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    const Ref<Data::TournamentData> tournament = player.CurrentTournament();
    Post("filter-info", eventId,
        {.p1 = player.League->ActiveLeagueId,
            .p4 = player.NumberOfTournamentsPlayed(),
            .p5 = std::to_string(tournament ? tournament->NumberOfCurrentBattle : 0),
            .data = data});
}

List<std::string> GetTargetIds(const Controllers::ChampionFilterController::Cells& cells)
{
    auto ids = List<std::string>::New();
    for (const Views::ChampionFilterCellData& cell : cells)
        ids.Add(cell.FilterTargetId);
    return ids;
}

// Events about used filters contain the ids without "SpecificationConfig".
std::string GetTrimmedId(std::string id)
{
    ReplaceAll(id, "SpecificationConfig", "");
    return id;
}

const char* GetFilterType(const Controllers::ChampionFilterController& controller, const std::string& targetId)
{
    const auto& origins = controller.OriginFilterCells();
    const bool isOrigin = std::ranges::count(origins, targetId, &Views::ChampionFilterCellData::FilterTargetId) > 0;
    return isOrigin ? "origin" : "class";
}

}

ChampionFilterTracker::ChampionFilterTracker(
    AnalyticsContext& analytics, Controllers::ChampionFilterController& controller)
    : AnalyticsTracker(analytics), controller(controller)
{
    Observe(controller.OnFilterPanelOpened, &ChampionFilterTracker::HandleFilterPanelOpened);
    Observe(controller.OnFilterPanelClosed, &ChampionFilterTracker::HandleFilterPanelClosed);
    Observe(controller.OnFilterSelected, [this](const std::string& targetId)
        { AddUsage(GetTrimmedId(targetId), GetFilterType(this->controller, targetId)); });
    Observe(controller.OnClearButtonPressed, [this] { AddUsage("use", "clear"); });
    Observe(controller.OnFavoritesButtonClicked(), // The controller has already switched the filter on or off.
        [this] { AddUsage(this->controller.IsFavoritesFilterActive() ? "enable" : "disable", "favorites"); });
}

void ChampionFilterTracker::ScreenWasClosed()
{
    if (isFilterPanelOpen)
        HandleFilterPanelClosed();
}

void ChampionFilterTracker::HandleFilterPanelOpened()
{
    Schema::ChampionFilterEnableData data;
    data.OriginType = GetTargetIds(controller.OriginFilterCells());
    data.ClassType = GetTargetIds(controller.ClassFilterCells());
    PostFilterInfo(Context(), "enable", data);
    isFilterPanelOpen = true;
    usedFilterEntries = List<Ref<Schema::FilterUsageDataEntry>>::New();
}

void ChampionFilterTracker::HandleFilterPanelClosed()
{
    Schema::ChampionFilterUsageData data;
    data.Filters = usedFilterEntries;
    PostFilterInfo(Context(), "usage", data);
    isFilterPanelOpen = false;
}

void ChampionFilterTracker::AddUsage(std::string id, std::string type)
{
    const auto entry = New<Schema::FilterUsageDataEntry>();
    entry->Id = std::move(id);
    entry->Type = std::move(type);
    usedFilterEntries.Add(entry);
}

}
