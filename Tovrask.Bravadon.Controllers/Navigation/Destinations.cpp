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
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

ShopStateArgs GetShopArgs(const Context& context, const Destination& destination, const ScreenStack::IStateBase& source)
{
    const bool wantsGold = destination.CurrencyId == context.Application.Catalogs.CurrenciesCatalog->softCurrency->id;
    return {destination.Way == Destination::Popup, source.Id(),
        wantsGold ? Data::ShopSectionType::SoftCurrencies : Data::ShopSectionType::PremiumCurrencies};
}

// Null for a screen that the game does not have.
State TryNewScreen(Context& context, const Destination& destination, ScreenStack::IStateBase& source)
{
    const std::string& id = destination.StateId;
    if (id == "EventsState")
        return NewEventsState(context);
    if (id == "FriendListState")
        return NewFriendListState(context, source.Id());
    if (id == "FriendRequestsState")
        return NewFriendRequestsState(context);
    if (id == "HomeState")
        return NewHomeState(context);
    if (id == "LeaguesMapState")
        return NewLeaguesMapState(context);
    if (id == "PlayerProfileRanksState")
        return NewPlayerProfileRanksState(context);
    if (id == "HallOfFameState")
        return NewHallOfFameState(context, Data::HallOfFameType::Ranked);
    if (id == "TournamentState")
        return NewTournamentState(context);
    if (id == "QuestState")
        return NewQuestState(context);
    if (id == "RewardTrackState")
        return NewRewardTrackState(context);
    if (id == "ShopOffersState")
        return NewShopOffersState(context, GetShopArgs(context, destination, source));
    if (id == "ShopChestState")
        return NewShopChestState(context, GetShopArgs(context, destination, source));
    if (id == "ShopGoldGemState")
        return NewShopGoldGemState(context, GetShopArgs(context, destination, source));
    if (id == "ShopPacksState")
        return NewShopPacksState(context, GetShopArgs(context, destination, source));
    if (id == "VaultState")
        return NewVaultState(context, {source.Id()});
    if (id == "TokenShopState")
        return NewTokenShopState(context, {destination.Way == Destination::Popup});
    return nullptr;
}

}

void GoTo(Context& context, ScreenStack::ScreenMachine& screenMachine, const Destination& destination)
{
    if (destination.StateId == "GuildHubState")
        return GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(context, screenMachine);

    ScreenStack::IStateBase& source = Need(screenMachine.CurrentState());
    State screen = TryNewScreen(context, destination, source);
    if (!screen)
        return;

    if (destination.Way == Destination::Popup)
        source.PushState(std::move(screen));
    else if (destination.Way == Destination::Replace && &source != screenMachine.RootState())
        source.ReplaceState(std::move(screen));
    else
        screenMachine.PresentState(std::move(screen));
}

}
