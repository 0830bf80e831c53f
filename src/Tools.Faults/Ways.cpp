#include "Tools.Faults/Ways.h"

#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Host/Preferences.h"
#include "LocalServer/RankedMode/Ladder.h"
#include "LocalServer/RankedMode/RankedSeason.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"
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

constexpr int PrestigeOfMiddleGame = 2500; // This prestige unlocks events, ranks and guilds.
constexpr float EasyToBeat = 0.01f;        // factor for the strength of opponents against which the player always wins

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
    context.User.CurrentPlayer()->LastNewRecruitSeen = INT32_MAX; // No message about a new recruit opens at home.
    context.Application.Players.SavePlayer(*context.User.CurrentPlayer());
}

// ---- A round of a tournament ----

bool IsOnNextBoard(Traveller& traveller)
{
    return traveller.Battle() > 1 && traveller.Player().CurrentTournament()->Step == TournamentStep::PreBattle &&
           traveller.WaitForScreen() == "TournamentState";
}

// Makes the next battle the last one, and makes the opponents weak. So all trips end in the same way.
void PrepareLastVictory(PlayedGame& game)
{
    Game::MakeNextBattleTheLast(game);
    Game::SetStrength(game.Player().CurrentTournament()->Opponents, EasyToBeat);
}

void ReachLastBattle(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    traveller.Game().StartTournament();
    PrepareLastVictory(traveller.Game());
}

bool IsBackFromTournament(Traveller& traveller)
{
    return !traveller.Player().IsInTournament() && traveller.WaitForScreen() == "HomeState";
}

// Returns whether the player has won this event and is home again. Being home is not enough, because the player may
// have to finish other tournaments before the event.
bool IsBackFromWonEvent(Traveller& traveller, const std::string& creativeId)
{
    const auto* statistics = traveller.Player().Statistics->EventStatistics.TryGet(creativeId);
    return statistics && (*statistics)->EventsWon > 0 && IsBackFromTournament(traveller);
}

void OpenEvent(Traveller& traveller, const Base::Ref<Data::EventBaseData>& event)
{
    traveller.Game().Machine().CurrentState()->PushState(
        Controllers::NewEventsPopupState(ContextOf(traveller), {event}));
    traveller.Pass(1);
}

// ---- An event ----

constexpr const char* EasyEvent = "lucky_draw";

// Offers an event with weak opponents, because a player who loses has to try again.
void OfferEasyEvent(Traveller& traveller)
{
    ContextOf(traveller).Resetter->EventsUpdater.ForceLimitedTimeEvent(EasyEvent);
    Game::SetStrength(traveller.Player().Events->LimitedTimeModeEvents.back()->Opponents, EasyToBeat);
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
        if (std::ranges::none_of(events, isOpen)) // Only this event counts, because other events give other rewards.
            OfferEasyEvent(traveller);
        OpenEvent(traveller, *std::ranges::find_if(events, isOpen));
    };
    const auto isDone = [](Traveller& traveller) { return IsBackFromWonEvent(traveller, "LuckyDraw"); };
    const auto takeDraft = [](Traveller& traveller)
    {
        traveller.Game().WaitUntilAtRest(); // waits until all cards have been dealt
        traveller.TapText("Continue");
    };
    return {isDone, {{"HomeState", open}, {"ArmyDraftState", takeDraft}}, &Traveller::GoOn};
}

// ---- A dungeon ----

bool IsBeforeLastIsland(const Logic::DungeonStateModel& model)
{
    const Data::DungeonMapData& map = *model.Dungeon->Map;
    const Base::Ref<Data::DungeonMoveData>& move = model.Dungeon->LastDungeonMoveData;
    if (!move)
        return false;
    const auto block = Logic::GetBlockDataById(map, move->BlockIdTo);
    const auto next = Logic::FindNextNodesAtMapLevel(map, *block, *Logic::GetNodeDataByNodeId(*block, move->NodeIdTo));
    return Logic::FindLastNode(*map.Blocks.back()) == next.front();
}

// Returns a move that has won the next open island. Its reward is still to come.
Base::Ref<Data::DungeonMoveData> NewWonMove(const Data::DungeonMapData& map)
{
    const auto block = Logic::GetCurrentBlockData(map);
    const auto isOpen = [](const auto& island) { return island->NodeState == Data::DungeonNodeState::Potential; };
    const auto move = Base::New<Data::DungeonMoveData>();
    move->BlockIdTo = block->BlockId;
    move->NodeIdFrom = Logic::GetCurrentNodeData(*block)->Id;
    move->NodeIdTo = (*std::ranges::find_if(block->Nodes, isOpen))->Id;
    move->State = Data::DungeonNodeState::Won;
    move->AreRewardsPending = true;
    return move;
}

// Wins all islands on one path except the last one. The player has not yet received the reward of the last won island.
void OfferEndOfDungeon(Traveller& traveller)
{
    Controllers::Context& context = ContextOf(traveller);
    Logic::DungeonStateModel model(context.Application, context.User.CurrentPlayer());
    const Data::DungeonMapData& map = *model.Dungeon->Map;
    for (const auto& block : map.Blocks)
        for (const auto& island : block->Nodes)
            Game::SetStrength(island->Opponents, EasyToBeat);

    model.OpenNewDungeon();
    while (!IsBeforeLastIsland(model))
    {
        if (model.Dungeon->LastDungeonMoveData)
        {
            model.RecalculateNewMap();
            model.AwardRewards();
            model.EndMove();
        }
        model.Dungeon->LastDungeonMoveData = NewWonMove(map);
    }
    context.Application.Players.SavePlayer(traveller.Player());
}

void ReachEndOfDungeon(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    ContextOf(traveller).Resetter->EventsUpdater.Reset(); // This starts a dungeon.
    OfferEndOfDungeon(traveller);
}

Leg PlayDungeon()
{
    const auto open = [](Traveller& traveller)
    {
        const auto& dungeon = traveller.Player().Events->DungeonEvent;
        if (!dungeon) // The next visit to the home screen starts another dungeon.
        {
            traveller.Game().Present(&Controllers::NewHomeState);
            return traveller.Pass(1);
        }
        if (dungeon->IsNewDungeon) // The previous dungeon has ended, so the new one must be prepared, too.
            OfferEndOfDungeon(traveller);
        OpenEvent(traveller, dungeon);
    };
    const auto isDone = [](Traveller& traveller) { return IsBackFromWonEvent(traveller, "Dungeons"); };
    return {isDone, {{"HomeState", open}}, &Traveller::GoOn};
}

// ---- The end of a guild's week, and of a ranked season ----

Leg FinishTournament()
{
    return {[](Traveller& traveller) { return !traveller.Player().IsInTournament(); }, {}, &Traveller::GoOn};
}

void ReachLastBattleForGuild(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    PlayedGame& game = traveller.Game();
    const Logic::GuildsSeasonHandler& season = ContextOf(traveller).Application.Social->GuildsSeason;
    game.WaitUntil([&] { return season.CanStartTournament(); }, "the season");
    Controllers::GoTo(ContextOf(traveller), game.Machine(), {"GuildHubState"});
    game.Tap(game.WaitFor<Views::GuildHubStateUiView>(), "arenaButton");
    game.Tap(game.WaitFor<Views::GuildArenaHubStateUiView>(), "battleButtonEnabled");
    game.WaitForBoard();
    PrepareLastVictory(game);
}

// The player waits until the guild's week has ended. Then the player opens the guild's hub again and again, until it
// shows the rewards.
Leg OutlastGuildWeek()
{
    const auto guildsOf = [](Traveller& traveller) -> const Data::GuildsData&
    { return *traveller.Player().Social->Guilds; };
    const auto wait = [=](Traveller& traveller)
    {
        const auto& week = guildsOf(traveller).CurrentWeekInfo;
        if (week && week->WeekEndDate && *week->WeekEndDate > Base::DateTime::UtcNow())
            return traveller.Sleep(LocalServer::Testing::UntilNextGuildWeek());
        if (traveller.WaitForScreen() == "GuildHubState")
        {
            traveller.Pass(40); // After this time, a request to a silent server has timed out.
            return traveller.Retreat();
        }
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Machine(), {"GuildHubState"});
        traveller.Pass(1);
    };
    const auto isDone = [=](Traveller& traveller)
    {
        const std::string screen = traveller.WaitForScreen();
        return !guildsOf(traveller).LastRewardedPeriod.empty() && (screen == "HomeState" || screen == "GuildHubState");
    };
    return {isDone,
        {{"HomeState", wait}, {"GuildHubState", wait}, {"GuildArenaHubState", &Traveller::Retreat},
            {"GuildWeeklySplitStateController", &Traveller::Retreat},
            {"GuildSeasonLeaderboardsState", &Traveller::Retreat}},
        &Traveller::GoOn};
}

void ReachLastRankedBattle(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    PlayedGame& game = traveller.Game();
    Logic::PersistUnlockedState(game.Player(), "ranked-mode");
    game.Present(Controllers::NewHomeState);
    game.Tap("Okay"); // closes the introduction to ranked mode
    game.Tap("Ranked");
    game.Tap("Tap to continue"); // closes the message that the season begins
    const auto rank =
        game.Server().Feature<LocalServer::Ladder>().SetRank(Tovrask::Nimbrel::AppPlugin::Uid(), "RankGold1");
    Logic::ProcessBackendRankUpdates(game.Player(), rank.RankUpdates, game.Context().Application.Catalogs);
    game.StartTournament();
    PrepareLastVictory(game);
}

Leg OutlastRankedSeason()
{
    const auto isInSeason = [](Traveller& traveller)
    { return traveller.Player().RankedMode->CurrentRankedSeasonId == LocalServer::RankedSeason::Current().Id(); };
    const auto hasSeenEnd = [](const Traveller& traveller)
    { return traveller.HasSeen("RankedSeasonEndState") || traveller.HasSeen("SeasonRewardsState"); };
    const auto wait = [=](Traveller& traveller)
    {
        if (isInSeason(traveller))
            traveller.Sleep(LocalServer::Testing::UntilNextSeason());
        else if (hasSeenEnd(traveller))
            traveller.TapText("Ranked");
        else // A newly opened home screen shows the end of the season.
            traveller.Game().Present(Controllers::NewHomeState);
        traveller.Pass(1);
    };
    const auto isDone = [=](Traveller& traveller)
    { return hasSeenEnd(traveller) && isInSeason(traveller) && traveller.WaitForScreen() == "HomeState"; };
    return {isDone, {{"HomeState", wait}}, &Traveller::GoOn};
}

// ---- Purchases ----

const std::string ProductPrefix = "com.fennickworks.glimmerfall.";

// Returns the names of all products that cost money, without ProductPrefix.
std::vector<std::string> FindProducts()
{
    const auto store = Base::ReadJson<Tovrask::Store::StoreProducts>(
        Base::ReadFile(Base::FindInRepository("content/store/Products.json")));
    std::vector<std::string> names;
    for (const Tovrask::Store::StoreProduct& product : store->products)
    {
        if (product.price > 0) // The gift for early birds is no purchase.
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
    traveller.Pass(1.1); // During this time, the buy button ignores taps. The dialog may close meanwhile.
    try
    {
        if (const auto* dialog = traveller.Game().Find<Views::PurchaseDialogUiView>())
            traveller.Game().Tap(*dialog, "buyButton");
    }
    catch (const Base::TimeoutException&) // The dialog was just closing.
    {
    }
    traveller.Pass(1);
}

// `purchasesAfterwards` is the number of all purchases of the player, also on earlier legs.
Leg Buy(const std::string& product, int purchasesAfterwards)
{
    const auto buy = [product](Traveller& traveller)
    {
        if (IsStoreWaiting(traveller))
            return traveller.Pass(5); // The product is already paid for, so the player only waits.
        ++traveller.purchases;
        Tovrask::Store::InAppPurchaseData purchase;
        purchase.IapId = ProductPrefix + product;
        ContextOf(traveller).InAppPurchaseHandlerFactory.Buy(purchase);
        traveller.Pass(0.5);
        Pay(traveller);
    };
    const auto isDone = [purchasesAfterwards](Traveller& traveller)
    {
        // After so many refused purchases, the player gives up, because not everything is on sale for everybody.
        constexpr int Refusals = 3;
        const auto bought = std::ssize(traveller.Player().Statistics->IapStatistics->IapPurchases);
        return bought >= purchasesAfterwards ||
               (traveller.purchases >= bought + Refusals && !IsStoreWaiting(traveller));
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

// Buys the vault on its own screen, which shows the rewards.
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
            return traveller.Retreat(); // The vault is already paid for.
        traveller.TapPart("premiumPurchasePopupButton");
    };
    const auto buy = [](Traveller& traveller)
    {
        traveller.TapPart("vaultPurchaseButton");
        Pay(traveller);
    };
    const auto isDone = [](Traveller& traveller)
    { return HasBought(traveller) && traveller.WaitForScreen() == "HomeState"; };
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
    const Leg enter = {[](Traveller& traveller) { return traveller.Battle() > 0; },
        {{"HomeState", [](Traveller& traveller) { traveller.TapText("Battle"); }},
            {"MatchmakingState", [](Traveller& traveller) { traveller.Pass(1); }}}};
    std::vector<Way> ways = {
        {"start", ReachMiddleGame, {}},
        {"round", ReachMiddleGame, {enter, {IsOnNextBoard, {}, &Traveller::GoOn}}},
        {"last-battle", ReachLastBattle, {{IsBackFromTournament, {}, &Traveller::GoOn}}},
        {"event", ReachEasyEvent, {PlayEvent()}},
        {"dungeon", ReachEndOfDungeon, {PlayDungeon()}},
        {"guild-week", ReachLastBattleForGuild, {FinishTournament(), OutlastGuildWeek()}},
        {"ranked-season", ReachLastRankedBattle, {FinishTournament(), OutlastRankedSeason()}},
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
