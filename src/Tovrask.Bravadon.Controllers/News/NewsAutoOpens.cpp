#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

using AutoOpenStates::IAutoOpenState;
using Logic::NewsContentProvider;
using ScreenStack::IStateBase;

namespace
{

constexpr int TournamentsBeforeGameGuide = 3;

bool IsReady(const Context& context, const Ref<Logic::NewsMetadata>& item)
{
    const NewsBackgroundLoader& loader = Need(context.NewsBackgroundLoader);
    return item && (!loader.CanLoadOnBackground() || loader.IsNewsLoaded(*item));
}

// Shows the item that `find` returns on the screen that `newScreen` creates.
std::shared_ptr<IAutoOpenState> NewNewsAutoOpen(Context& context, IStateBase& screen, std::string stateId,
    Ref<Logic::NewsMetadata> (NewsContentProvider::*find)() const,
    State (*newScreen)(Context&, StandaloneNewsStateArgs))
{
    const auto findItem = [&context, find] { return (context.Application.NewsContentProvider.*find)(); };
    return std::make_shared<AutoOpen>(
        std::move(stateId), [&context, findItem] { return IsReady(context, findItem()); },
        [&context, &screen, findItem, newScreen]
        {
            if (const Ref<Logic::NewsMetadata> item = findItem())
                screen.PushState(newScreen(context, {.ContentMetadata = item}));
        });
}

}

std::shared_ptr<IAutoOpenState> NewLeagueUnlockNewsAutoOpen(Context& context, IStateBase& screen)
{
    return NewNewsAutoOpen(
        context, screen, "LeagueUnlockNewsState", &NewsContentProvider::GetLeagueUnlockPopupNews, NewExpandedNewsState);
}

std::shared_ptr<IAutoOpenState> NewPopupNewsAutoOpen(Context& context, IStateBase& screen)
{
    return NewNewsAutoOpen(
        context, screen, "StartupNewsState", &NewsContentProvider::GetAvailablePopupPromos, NewStartupNewsState);
}

std::shared_ptr<IAutoOpenState> NewGameGuideAutoOpen(Context& context, IStateBase& screen)
{
    const auto isDue = [&context]
    {
        const std::string& casual = Need(context.Application.Catalogs.TournamentsCatalog->casualTournament).id;
        const auto& statistics = Logic::GetGameModeStatisticsData(*context.User.CurrentPlayer(), casual);
        return statistics.GeneralStatistics->TournamentsPlayed >= TournamentsBeforeGameGuide &&
               IsReady(context, context.Application.NewsContentProvider.GetGameGuidePopupNews());
    };
    return std::make_shared<AutoOpen>(
        "GameGuideNewsState", isDue, [&context, &screen] { screen.PushState(NewGameGuideNewsState(context)); });
}

std::shared_ptr<IAutoOpenState> NewExpandedNewsAutoOpen(Context& context, IStateBase& screen)
{
    return NewNewsAutoOpen(
        context, screen, "ExpandedNewsState", &NewsContentProvider::GetAvailablePopupNews, NewExpandedNewsState);
}

}
