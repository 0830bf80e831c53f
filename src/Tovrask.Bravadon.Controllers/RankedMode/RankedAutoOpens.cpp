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

}

ScheduleEntry NewRankChangeAutoOpen(Context& context, IStateBase& screen, std::optional<RankChangeType> type)
{
    const auto find = [&context, type]
    {
        return type ? Logic::TryGetRankChangeByType(Player(context), *type)
                    : Logic::TryGetRankChangeToShow(Player(context));
    };
    return std::make_shared<AutoOpen>(
        "RankChangeState", [find] { return find() != nullptr; },
        [&context, &screen, find]
        {
            const Ref<Data::RankChangeData> change = find();
            if (!Logic::IsOnMythicRank(*change, Logic::RankedBackend(context.Application).Config()))
                return screen.PushState(NewRankChangeState(context, {.RankChangeData = change}));

            // Within the top rank, only the position counts, so the screen with the leaderboards opens instead.
            auto& queue = Player(context).RankedMode->RankChangeQueue;
            const Ref<Data::RankChangeData> latest = queue.back(); // for analytics
            queue.Remove(change);
            screen.PushState(NewPlayerProfileRanksState(context, {.RankChangeData = latest}));
        });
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
    const auto hasSeasonChanged = [&context]
    {
        return Logic::RankedBackend(context.Application).HasSeasonChanged(Player(context)) &&
               !IsInheritanceQueued(context);
    };
    return std::make_shared<AutoOpen>("RankInheritance", hasSeasonChanged,
        [&context, &screen]
        {
            const auto loader = Logic::RankInheritanceAsyncLoader(context.Application, context.User.CurrentPlayer());
            screen.PushState(NewLoadingState(context, {.AsyncLoader = loader, .LoaderName = "RankInheritance"}));
        });
}

ScheduleEntry NewSeasonEndAutoOpen(Context& context, IStateBase& screen)
{
    const auto hasSeasonEnded = [&context]
    {
        // An inherited rank arrives only after the player's season has ended. The screen also shows the old rank, so
        // the catalog must contain the old rank.
        return !SeasonId(context).empty() && IsInheritanceQueued(context) &&
               context.Application.Catalogs.RanksCatalog->GetEntry(Player(context).ClassicRank()->RankId);
    };
    return std::make_shared<AutoOpen>("RankedSeasonEndState", hasSeasonEnded,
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
