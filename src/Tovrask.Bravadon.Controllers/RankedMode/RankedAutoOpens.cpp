#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankChangeStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonEndStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonStartStateController.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/GameModes/GameModesData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::RankChangeType;

namespace
{

Data::PlayerUserData& Player(const Context& context) { return *context.User.CurrentPlayer(); }

const std::string& SeasonId(const Context& context) { return Player(context).RankedMode->CurrentRankedSeasonId; }

bool IsInheritanceQueued(const Context& context)
{
    return Logic::TryGetRankChangeByType(Player(context), RankChangeType::Inheritance) != nullptr;
}

void ShowRankChange(Context& context, IStateBase& screen, const Ref<Data::RankChangeData>& change)
{
    if (!Logic::IsOnMythicRank(*change, Logic::RankedBackend(context.Application).Config()))
        return screen.PushState(NewRankChangeState(context, {.RankChangeData = change}));

    // Within the top rank, only the position counts, so the screen with the leaderboards opens instead. That screen
    // uses the latest change only for analytics.
    auto& queue = Player(context).RankedMode->RankChangeQueue;
    const Ref<Data::RankChangeData> latestChange = queue.back();
    queue.Remove(change);
    screen.PushState(NewPlayerProfileRanksState(context, {.RankChangeData = latestChange}));
}

}

ScheduleEntry NewRankChangeAutoOpen(Context& context, IStateBase& screen, std::optional<RankChangeType> type)
{
    const auto findChange = [&context, type]
    {
        if (type)
            return Logic::TryGetRankChangeByType(Player(context), *type);
        return Logic::TryGetRankChangeToShow(Player(context));
    };
    return std::make_shared<AutoOpen>(
        "RankChangeState", [findChange] { return findChange() != nullptr; },
        [&context, &screen, findChange] { ShowRankChange(context, screen, findChange()); });
}

ScheduleEntry NewRankBadgeFlyInAutoOpen(Context& context, IStateBase& screen, SmallRankBadge badge)
{
    return std::make_shared<AutoOpen>(
        "RankedBadgeFlyInState", [&context] { return Player(context).RankedMode->ShowRankedBadgeAnimationOnHome; },
        [&context, &screen, badge]
        { screen.PushState(std::make_shared<RankedBadgeFlyInStateController>(context, badge)); });
}

ScheduleEntry NewSeasonEndedMessageAutoOpen(Context& context, IStateBase& screen)
{
    return std::make_shared<AutoOpen>(
        "MessageBoxState", [&context] { return Player(context).GameModesData->SeasonEndedInRankedTournament; },
        [&context, &screen]
        {
            Player(context).GameModesData->SeasonEndedInRankedTournament = false;
            screen.PushState(MessageBoxFactory::CreateSeasonEndedMessage(context));
        });
}

ScheduleEntry NewRankInheritanceAutoOpen(Context& context, IStateBase& screen)
{
    const auto isNewRankMissing = [&context]
    {
        return Logic::RankedBackend(context.Application).HasSeasonChanged(Player(context)) &&
               !IsInheritanceQueued(context);
    };
    return std::make_shared<AutoOpen>("RankInheritance", isNewRankMissing,
        [&context, &screen]
        {
            const auto loader = Logic::RankInheritanceAsyncLoader(context.Application, context.User.CurrentPlayer());
            screen.PushState(NewLoadingState(context, {.AsyncLoader = loader, .LoaderName = "RankInheritance"}));
        });
}

ScheduleEntry NewSeasonEndAutoOpen(Context& context, IStateBase& screen)
{
    const auto canShowSeasonEnd = [&context]
    {
        // An inherited rank arrives only after the player's season has ended.
        const bool hasSeasonEnded = !SeasonId(context).empty() && IsInheritanceQueued(context);
        if (!hasSeasonEnded)
            return false;

        // The screen shows the old rank, so the catalog must contain this rank.
        const std::string oldRankId = Player(context).ClassicRank()->RankId;
        return context.Application.Catalogs.RanksCatalog->GetEntry(oldRankId) != nullptr;
    };
    return std::make_shared<AutoOpen>("RankedSeasonEndState", canShowSeasonEnd,
        [&context, &screen]
        { screen.PushState(std::make_shared<RankedSeasonEndStateController>(context, SeasonId(context))); });
}

ScheduleEntry NewSeasonStartAutoOpen(
    Context& context, IStateBase& screen, SmallRankBadge badge, std::function<void()> onClose)
{
    // Without this flag, the screen would open again and again for players without a connection.
    const auto wasGivenUp = std::make_shared<bool>(false);
    const auto canStart = [&context, wasGivenUp]
    {
        return !*wasGivenUp && SeasonId(context).empty() &&
               Logic::RankedBackend(context.Application).IsSeasonActive() &&
               Logic::IsUserInRankedMode(Player(context), *context.Application.Catalogs.TournamentsCatalog);
    };
    return std::make_shared<AutoOpen>("RankedSeasonStartState", canStart,
        [&context, &screen, badge, onClose, wasGivenUp]
        {
            const auto start = std::make_shared<RankedSeasonStartStateController>(context, badge);
            start->OnDestroyed.Add(
                [&context, badge, onClose, wasGivenUp](IStateBase&)
                {
                    *wasGivenUp = SeasonId(context).empty();
                    if (badge && onClose)
                        onClose();
                });
            if (badge)
                badge->SetActive(false);
            screen.PushState(start);
        });
}

}
