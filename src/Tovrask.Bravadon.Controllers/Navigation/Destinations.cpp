#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <map>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

struct Journey
{
    Context& context;
    const Destination& destination;
    const ScreenStack::IStateBase& source;
};

ShopStateArgs MakeShopArgs(const Journey& journey)
{
    const auto& currencies = *journey.context.Application.Catalogs.CurrenciesCatalog;
    const bool needsGold = journey.destination.CurrencyId == currencies.softCurrency->id;
    return {
        .IsPopup = journey.destination.Way == Destination::Popup,
        .SourceStateId = journey.source.Id(),
        .ScrollTo = needsGold ? Data::ShopSectionType::SoftCurrencies : Data::ShopSectionType::PremiumCurrencies,
    };
}

const std::map<std::string_view, State (*)(const Journey&)> screens = {
    {"EventsState", [](const Journey& journey) { return NewEventsState(journey.context); }},
    {"FriendListState",
        [](const Journey& journey) { return NewFriendListState(journey.context, journey.source.Id()); }},
    {"FriendRequestsState", [](const Journey& journey) { return NewFriendRequestsState(journey.context); }},
    {"HallOfFameState",
        [](const Journey& journey) { return NewHallOfFameState(journey.context, Data::HallOfFameType::Ranked); }},
    {"HomeState", [](const Journey& journey) { return NewHomeOrTournamentState(journey.context); }},
    {"LeaguesMapState", [](const Journey& journey) { return NewLeaguesMapState(journey.context); }},
    {"PlayerProfileRanksState", [](const Journey& journey) { return NewPlayerProfileRanksState(journey.context); }},
    {"QuestState", [](const Journey& journey) { return NewQuestState(journey.context); }},
    {"RewardTrackState", [](const Journey& journey) { return NewRewardTrackState(journey.context); }},
    {"ShopChestState",
        [](const Journey& journey) { return NewShopChestState(journey.context, MakeShopArgs(journey)); }},
    {"ShopGoldGemState",
        [](const Journey& journey) { return NewShopGoldGemState(journey.context, MakeShopArgs(journey)); }},
    {"ShopOffersState",
        [](const Journey& journey) { return NewShopOffersState(journey.context, MakeShopArgs(journey)); }},
    {"ShopPacksState",
        [](const Journey& journey) { return NewShopPacksState(journey.context, MakeShopArgs(journey)); }},
    {"TokenShopState", [](const Journey& journey)
        { return NewTokenShopState(journey.context, {journey.destination.Way == Destination::Popup}); }},
    {"TournamentState", [](const Journey& journey) { return NewHomeOrTournamentState(journey.context); }},
    {"VaultState", [](const Journey& journey) { return NewVaultState(journey.context, {journey.source.Id()}); }},
};

constexpr std::string_view GuildTab = "GuildHubState";

}

bool IsDestination(std::string_view screenId) { return screenId == GuildTab || screens.contains(screenId); }

void GoTo(Context& context, ScreenStack::ScreenMachine& screenMachine, const Destination& destination)
{
    if (destination.StateId == GuildTab) // The player's progress and guild determine which screen opens.
        return GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(context, screenMachine);

    const auto entry = screens.find(destination.StateId);
    if (entry == screens.end())
        throw ArgumentException("Navigation/Destinations.cpp does not name '" + destination.StateId + "'.");

    ScreenStack::IStateBase& source = Need(screenMachine.CurrentState());
    const auto newScreen = entry->second;
    State screen = newScreen({.context = context, .destination = destination, .source = source});
    const bool canBeReplaced = &source != screenMachine.RootState(); // ReplaceState refuses the lowest screen.
    if (destination.Way == Destination::Popup)
        source.PushState(std::move(screen));
    else if (destination.Way == Destination::Replace && canBeReplaced)
        source.ReplaceState(std::move(screen));
    else
        screenMachine.PresentState(std::move(screen));
}

}
