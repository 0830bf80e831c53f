#include "Tovrask.Bravadon.Controllers/Navigation/TabNavigationController.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/BaseNavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileTabs.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Navigation/NavigationModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::TabsNavigationModel;
using ScreenStack::ScreenMachine;

namespace
{

// Adds a tab that opens the screen with the same id.
Data::NavigationData& AddTab(TabsNavigationModel& tabs, Context& context, ScreenMachine& machine, const std::string& id,
    std::string key, Data::NavigationData* parent = nullptr)
{
    return tabs.AddTab(
        id, std::move(key), [&context, &machine, id] { GoTo(context, machine, {id}); }, parent);
}

void AddShopTabs(TabsNavigationModel& tabs, Context& context, ScreenMachine& machine)
{
    const Logic::NavigationModel model(context.User, context.Application);
    const Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    const auto offers = [&context] { return context.User.CurrentPlayer()->SpecialOffers; };

    auto& specialOffers = AddTab(tabs, context, machine, "ShopOffersState", "shop.offers");
    specialOffers.NotificationCondition = [&onboarding, offers]
    { return onboarding.WasShopIntroduced() && offers()->ShowStarterPackOfferNotification; };

    auto& shop = tabs.AddTab("Shop", "shop.shop_tab", /*onClick=*/{}); // A tap opens the first sub-tab.
    shop.NotificationCondition = [model] { return model.IsDailyChestClaimable(); };
    auto& chests = AddTab(tabs, context, machine, "ShopChestState", "iap.gems_chests", &shop);
    chests.NotificationCondition = shop.NotificationCondition;
    AddTab(tabs, context, machine, "ShopGoldGemState", "shop.gold_and_gems_tab", &shop);

    auto& packs = AddTab(tabs, context, machine, "ShopPacksState", "shop.packs");
    packs.IsLocked = [&onboarding] { return !onboarding.WasLeagueOffersIntroduced(); };
    packs.NotificationCondition = [&onboarding, offers]
    { return onboarding.WasLeagueOffersIntroduced() && offers()->ShowNewShopOfferNotification; };

    auto& vault = AddTab(tabs, context, machine, "VaultState", "vault.hoard");
    vault.IsLocked = [&onboarding] { return !onboarding.WasVaultIntroduced(); };
    vault.ShowCondition = [model] { return model.IsVaultEnabled(); };
}

void AddEventsTabs(TabsNavigationModel& tabs, Context& context, ScreenMachine& machine)
{
    // During an event, such as a dungeon, the player returns to that event and not to the list of events. Therefore,
    // the events tab is hidden.
    auto& events = AddTab(tabs, context, machine, "EventsState", "events.events");
    events.ShowCondition = [&context] { return !Logic::GetEventInProgress(context.User.CurrentPlayer()->Events); };
    auto& tokenShop = AddTab(tabs, context, machine, "TokenShopState", "token_shop.title");
    tokenShop.ShowCondition = [&context]
    { return Logic::NavigationModel(context.User, context.Application).IsTokenShopOpen(); };
}

// The close button of these two screens returns to the screen below. Therefore, a tab replaces only the current screen.
void AddSocialTabs(TabsNavigationModel& tabs, Context& context, ScreenMachine& machine)
{
    const auto notifications = [&context] { return context.User.CurrentPlayer()->Social->SocialNotifications; };

    auto& friends = tabs.AddTab("FriendListState", "friend.list_title",
        [&context, &machine]
        {
            context.Application.Social->SocialNotificationsHandler.ResetFriendsNotification();
            GoTo(context, machine, {"FriendListState", Destination::Replace});
        });
    friends.NotificationCondition = [notifications] { return notifications()->ShouldShowFriendListNotification; };

    auto& requests = tabs.AddTab("FriendRequestsState", "friend.requests_title",
        [&context, &machine]
        {
            context.Application.Social->SocialNotificationsHandler.ResetRequestsNotification();
            GoTo(context, machine, {"FriendRequestsState", Destination::Replace});
        });
    requests.NotificationCondition = [notifications] { return notifications()->ShouldShowRequestsNotification; };
}

constexpr std::pair<TabFamily, void (*)(TabsNavigationModel&, Context&, ScreenMachine&)> Families[] = {
    {TabFamily::Shop, AddShopTabs},
    {TabFamily::Events, AddEventsTabs},
    {TabFamily::PlayerProfile, AddPlayerProfileTabs},
    {TabFamily::Quests, AddQuestTabs},
    {TabFamily::Social, AddSocialTabs},
    {TabFamily::GuildLeaderboard, AddGuildLeaderboardTabs},
    {TabFamily::Fortress, AddFortressTabs},
    {TabFamily::Blacksmith, AddBlacksmithTabs},
};

}

TabNavigationController::TabNavigationController(
    Context& context, ScreenMachine& screenMachine, const AssetBundles::ViewTemplate& barTemplate)
{
    for (const auto& [family, addTabs] : Families)
    {
        families[family] = std::make_unique<BaseNavigationController>(barTemplate);
        addTabs(families[family]->Model, context, screenMachine);
    }
    screenChanges = screenMachine.StackDelegates.Subscribe(this);
    FollowSocial(Need(context.Application.Social));
}

TabNavigationController::~TabNavigationController() = default;

void TabNavigationController::FollowSocial(Logic::SocialContext& social)
{
    socialSubscriptions.clear();
    socialSubscriptions.push_back(social.SocialNotificationsHandler.OnNotificationsChanged.Subscribe(
        this, &TabNavigationController::UpdateNotifications));
    socialSubscriptions.push_back(social.OnReplaced.Subscribe(this, &TabNavigationController::FollowSocial));
}

void TabNavigationController::UpdateNotifications()
{
    for (const auto& [family, tabs] : families)
        tabs->UpdateNotifications();
}

void TabNavigationController::OnCurrentStateWillChange(
    const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    const auto* const screen = dynamic_cast<const ITabNavigation*>(newState);
    if (!screen)
        return;

    BaseNavigationController& tabs = *families.at(screen->GetNavigationType());
    if (screen->ShouldShowTabsNavigationBar())
    {
        const std::string customId = screen->CustomNavigationId();
        tabs.CreateOrReparentNavigationBar(
            Need(newState->BaseUiView()).Transform(), customId.empty() ? newState->Id() : customId);
    }
    tabs.SetVisibility(screen->ShouldShowTabsNavigationBar());
}

}
