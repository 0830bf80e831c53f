#include "Tools/Faults/Ways.h"

#include "Host/Preferences.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Faults
{

using namespace Tovrask::Bravadon;
using Data::TournamentStep;

namespace
{

constexpr int PrestigeOfMiddleGame = 2500; // Events, ranks and guilds are open.

Controllers::Context& ContextOf(Traveller& traveller) { return traveller.Game().Scene().Context(); }

void ReachMiddleGame(Traveller& traveller)
{
    Controllers::Context& context = ContextOf(traveller);
    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    onboarding.CompletePvpTournament();
    onboarding.UnlockShopEntryPoint();
    onboarding.UnlockVaultEntryPoint();
    Logic::ReachPrestige(context.Application, context.User, PrestigeOfMiddleGame);
    const Logic::SocialContext& social = *context.Application.Social;
    traveller.Game().WaitUntil([&] { return social.IsSocialAvailable(); }, "the social server");
    LocalServer::Testing::PutIntoGuild(traveller.Game().Server(), Tovrask::Nimbrel::AppPlugin::Uid());
    traveller.Game().WaitUntil([&] { return social.Guilds.GetGuild() != nullptr; }, "the guild");
    social.Guilds.ResetNeedToShowGuildCompliance();
    context.User.CurrentPlayer()->LastNewRecruitSeen = INT32_MAX;
    context.Application.Players.SavePlayer(*context.User.CurrentPlayer());
}

// ---- A round of a tournament ----

int RoundOf(Traveller& traveller)
{
    const Data::PlayerUserData& player = traveller.Player();
    return player.IsInTournament() ? player.CurrentTournament()->NumberOfCurrentBattle : 0;
}

bool IsOnNextBoard(Traveller& traveller)
{
    return RoundOf(traveller) > 1 && traveller.Player().CurrentTournament()->Step == TournamentStep::PreBattle &&
           traveller.Screen() == "TournamentState";
}

// ---- Purchases ----

bool IsStoreWaiting(Traveller& traveller)
{
    return !Host::PreferenceStore(traveller.Game().Files(), "Purchases").All().empty();
}

Leg Buy(const char* name, const char* product, int number)
{
    const auto buy = [product](Traveller& traveller)
    {
        if (IsStoreWaiting(traveller))
            return traveller.Pass(5); // It is paid. Nobody pays again.
        Tovrask::Store::InAppPurchaseData purchase;
        purchase.IapId = product;
        ContextOf(traveller).InAppPurchaseHandlerFactory.Buy(purchase);
        traveller.Pass(0.5);
        if (const auto* dialog = traveller.Game().Find<Views::PurchaseDialogUiView>())
            traveller.Game().Tap(*dialog, "buyButton");
        traveller.Pass(1);
    };
    const auto isDone = [number](Traveller& traveller)
    { return std::ssize(traveller.Player().Statistics->IapStatistics->IapPurchases) >= number; };
    return {name, isDone, {{"HomeState", buy}}};
}

// ---- Screens ----

Leg Visit(const char* screen)
{
    return {screen, [screen](Traveller& traveller) { return traveller.HasSeen(screen); },
        {{"HomeState", [screen](Traveller& traveller)
            {
                Controllers::GoTo(ContextOf(traveller), traveller.Game().Scene().ScreenMachine(), {screen});
                traveller.Pass(1);
            }}}};
}

const std::vector<Way> Ways = {
    {"round", "A tournament's search, its first battle and the reward", ReachMiddleGame,
        {
            {"into a tournament", [](Traveller& traveller) { return RoundOf(traveller) > 0; },
                {
                    {"HomeState", [](Traveller& traveller) { traveller.TapText("Battle"); }},
                    {"MatchmakingState", [](Traveller& traveller) { traveller.Pass(1); }},
                }},
            {"through a round", IsOnNextBoard, {}, &Traveller::GoOn},
        }},
    {"purchases", "Gems and an offer, for real money", ReachMiddleGame,
        {
            Buy("gems", "com.fennickworks.glimmerfall.gems.pack_005", 1),
            Buy("more gems", "com.fennickworks.glimmerfall.gems.pack_001", 2),
        }},
    {"tour", "The screens that bars and tabs lead to", ReachMiddleGame,
        {Visit("ShopOffersState"), Visit("ShopPacksState"), Visit("ShopChestState"), Visit("ShopGoldGemState"),
            Visit("VaultState"), Visit("TokenShopState"), Visit("QuestState"), Visit("RewardTrackState"),
            Visit("EventsState"), Visit("LeaguesMapState"), Visit("FriendListState"), Visit("FriendRequestsState"),
            Visit("GuildHubState")}},
};

}

const std::vector<Way>& AllWays() { return Ways; }

}
