#include "Tools/Faults/Ways.h"

#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Host/Preferences.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools/Content/TextFiles.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.Store/StoreProducts.h"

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

void ReachLastBattle(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    traveller.Game().StartTournament();
    Game::MakeNextBattleTheLast(traveller.Game());
}

bool IsBackFromTournament(Traveller& traveller)
{
    return !traveller.Player().IsInTournament() && traveller.Screen() == "HomeState";
}

// ---- An event ----

constexpr const char* EasyEvent = "lucky_draw";

// Whoever lost would have to try again.
void OfferEasyEvent(Traveller& traveller)
{
    ContextOf(traveller).Resetter->EventsUpdater.ForceLimitedTimeEvent(EasyEvent);
    for (const auto& opponent : traveller.Player().Events->LimitedTimeModeEvents.back()->Opponents)
        for (const auto& battle : opponent->Battles)
            for (const auto& champion : battle->Army->Champions)
                champion->StatisticAdjustments->Attack = champion->StatisticAdjustments->Health = 0.01f;
}

void ReachEasyEvent(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    OfferEasyEvent(traveller);
}

Leg PlayEvent()
{
    const auto open = [](Traveller& traveller)
    {
        const auto& events = traveller.Player().Events->LimitedTimeModeEvents;
        const auto isOpen = [](const auto& event)
        { return event->EventId == EasyEvent && event->State != Data::EventState::Upcoming && !event->HasEventEnded; };
        if (std::ranges::none_of(events, isOpen)) // Others pay something else.
            OfferEasyEvent(traveller);
        const Base::Ref<Data::EventData> event = *std::ranges::find_if(events, isOpen);
        traveller.Game().Machine().CurrentState()->PushState(
            Controllers::NewEventsPopupState(ContextOf(traveller), {event}));
        traveller.Pass(1);
    };
    const auto isDone = [](Traveller& traveller)
    { return traveller.Player().NumberOfTournamentsPlayed() > 0 && IsBackFromTournament(traveller); };
    const auto takeDraft = [](Traveller& traveller)
    {
        traveller.Game().WaitUntilAtRest(); // The cards are dealt.
        traveller.TapText("Continue");
    };
    return {isDone, {{"HomeState", open}, {"ArmyDraftState", takeDraft}}, &Traveller::GoOn};
}

// ---- Purchases ----

const std::string ProductPrefix = "com.fennickworks.glimmerfall.";

// By the ends of their names.
std::vector<std::string> FindProducts()
{
    const auto store = Base::ReadJson<Tovrask::Store::StoreProducts>(
        Content::ReadFile(Base::FindInRepository("content/store/Products.json")));
    std::vector<std::string> names;
    for (const Tovrask::Store::StoreProduct& product : store->products)
    {
        if (product.price > 0) // The gift for early birds comes with the next start.
            names.push_back(product.id.substr(ProductPrefix.size()));
    }
    return names;
}

bool HasBought(Traveller& traveller) { return !traveller.Player().Statistics->IapStatistics->IapPurchases.empty(); }

bool IsStoreWaiting(Traveller& traveller)
{
    return !Host::PreferenceStore(traveller.Game().Files(), "Purchases").All().empty();
}

void Pay(Traveller& traveller)
{
    if (const auto* dialog = traveller.Game().Find<Views::PurchaseDialogUiView>())
        traveller.Game().Tap(*dialog, "buyButton");
    traveller.Pass(1);
}

Leg Buy(const std::string& product, int number)
{
    const auto buy = [product](Traveller& traveller)
    {
        if (IsStoreWaiting(traveller))
            return traveller.Pass(5); // It is paid. Nobody pays again.
        ++traveller.purchases;
        Tovrask::Store::InAppPurchaseData purchase;
        purchase.IapId = ProductPrefix + product;
        ContextOf(traveller).InAppPurchaseHandlerFactory.Buy(purchase);
        traveller.Pass(0.5);
        Pay(traveller);
    };
    const auto isDone = [number](Traveller& traveller)
    {
        constexpr int Refusals = 3; // Not everything is on sale for everybody.
        const auto bought = std::ssize(traveller.Player().Statistics->IapStatistics->IapPurchases);
        return bought >= number || (traveller.purchases >= bought + Refusals && !IsStoreWaiting(traveller));
    };
    return {isDone, {{"HomeState", buy}, {"TournamentState", buy}}};
}

void FillVault(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    Data::VaultInterestData& stored = *traveller.Player().Vault->StoredVaultInterest;
    stored.SoftCurrency = 5000;
    stored.PremiumCurrency = 150;
    stored.ChampionDuplicates = 100;
}

// On its own screen, where the rewards are shown.
Leg BuyVault()
{
    const auto open = [](Traveller& traveller)
    {
        if (IsStoreWaiting(traveller))
            return traveller.Pass(5);
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Machine(), {"VaultState"});
        traveller.Pass(1);
    };
    const auto choose = [](Traveller& traveller)
    {
        if (HasBought(traveller) || IsStoreWaiting(traveller))
            return traveller.Retreat(); // The goods come later.
        traveller.TapPart("premiumPurchasePopupButton");
    };
    const auto buy = [](Traveller& traveller)
    {
        traveller.TapPart("vaultPurchaseButton");
        Pay(traveller);
    };
    const auto isDone = [](Traveller& traveller) { return HasBought(traveller) && traveller.Screen() == "HomeState"; };
    return {
        isDone, {{"HomeState", open}, {"VaultState", choose}, {"VaultPremiumPurchaseState", buy}}, &Traveller::GoOn};
}

// ---- Screens ----

Leg Visit(const char* screen)
{
    const auto open = [screen](Traveller& traveller)
    {
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Scene().ScreenMachine(), {screen});
        traveller.Pass(1);
    };
    return {[screen](Traveller& traveller) { return traveller.HasSeen(screen); }, {{"HomeState", open}}};
}

std::vector<Way> MakeWays()
{
    const Leg enter = {[](Traveller& traveller) { return RoundOf(traveller) > 0; },
        {{"HomeState", [](Traveller& traveller) { traveller.TapText("Battle"); }},
            {"MatchmakingState", [](Traveller& traveller) { traveller.Pass(1); }}}};
    std::vector<Way> ways = {
        {"start", ReachMiddleGame, {}},
        {"round", ReachMiddleGame, {enter, {IsOnNextBoard, {}, &Traveller::GoOn}}},
        {"last-battle", ReachLastBattle, {{IsBackFromTournament, {}, &Traveller::GoOn}}},
        {"event", ReachEasyEvent, {PlayEvent()}},
        {"purchases", ReachMiddleGame, {Buy("gems.pack_005", 1), Buy("vault.standard_005", 2)}},
        {"vault", FillVault, {BuyVault()}},
        {"tour", ReachMiddleGame,
            {Visit("ShopOffersState"), Visit("ShopPacksState"), Visit("ShopChestState"), Visit("ShopGoldGemState"),
                Visit("VaultState"), Visit("TokenShopState"), Visit("QuestState"), Visit("RewardTrackState"),
                Visit("EventsState"), Visit("LeaguesMapState"), Visit("FriendListState"), Visit("FriendRequestsState"),
                Visit("GuildHubState")}},
    };
    for (const std::string& product : FindProducts())
    {
        ways.push_back({"new-player-buys-" + product, [](Traveller&) {}, {Buy(product, 1)}});
        ways.push_back({"player-buys-" + product, ReachMiddleGame, {Buy(product, 1)}});
        ways.push_back({"fighter-buys-" + product, ReachMiddleGame, {enter, Buy(product, 1)}});
    }
    return ways;
}

}

const std::vector<Way>& AllWays()
{
    static const std::vector<Way> ways = MakeWays();
    return ways;
}

}
