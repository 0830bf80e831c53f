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
    traveller.PassSeconds(1);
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
    return {
        .isDone = isDone, .moves = {{"HomeState", open}, {"ArmyDraftState", takeDraft}}, .elsewhere = &Traveller::GoOn};
}

// ---- A dungeon ----

bool IsBeforeLastIsland(const Logic::DungeonStateModel& model)
{
    const Data::DungeonMapData& map = *model.Dungeon->Map;
    const Base::Ref<Data::DungeonMoveData>& move = model.Dungeon->LastDungeonMoveData;
    if (!move)
        return false;
    const auto block = Logic::GetBlockDataById(map, move->BlockIdTo);
    const auto reachedIsland = Logic::GetNodeDataByNodeId(*block, move->NodeIdTo);
    const auto nextIslands = Logic::FindNextNodesAtMapLevel(map, *block, *reachedIsland);
    const auto lastIsland = Logic::FindLastNode(*map.Blocks.back());
    return std::ranges::count(nextIslands, lastIsland) > 0;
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
void WinIslandsBeforeLast(Traveller& traveller)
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
        if (model.Dungeon->LastDungeonMoveData) // The previous move must end before the next one.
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
    WinIslandsBeforeLast(traveller);
}

Leg PlayDungeon()
{
    const auto open = [](Traveller& traveller)
    {
        const auto& dungeon = traveller.Player().Events->DungeonEvent;
        if (!dungeon) // The next visit to the home screen starts another dungeon.
        {
            traveller.Game().Present(&Controllers::NewHomeState);
            return traveller.PassSeconds(1);
        }
        if (dungeon->IsNewDungeon) // This dungeon has replaced the one that ReachEndOfDungeon prepared.
            WinIslandsBeforeLast(traveller);
        OpenEvent(traveller, dungeon);
    };
    const auto isDone = [](Traveller& traveller) { return IsBackFromWonEvent(traveller, "Dungeons"); };
    return {.isDone = isDone, .moves = {{"HomeState", open}}, .elsewhere = &Traveller::GoOn};
}

// ---- The end of a guild's week, and of a ranked season ----

Leg FinishTournament()
{
    return {.isDone = [](Traveller& traveller) { return !traveller.Player().IsInTournament(); },
        .moves = {},
        .elsewhere = &Traveller::GoOn};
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
    const auto wait = [](Traveller& traveller)
    {
        const auto& week = traveller.Player().Social->Guilds->CurrentWeekInfo;
        const bool isWeekRunning = week && week->WeekEndDate && *week->WeekEndDate > Base::DateTime::UtcNow();
        if (isWeekRunning)
            return traveller.Sleep(LocalServer::Testing::UntilNextGuildWeek());
        if (traveller.WaitForScreen() == "GuildHubState")
        {
            traveller.PassSeconds(40); // After this time, a request to a silent server has timed out.
            return traveller.Retreat();
        }
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Machine(), {"GuildHubState"});
        traveller.PassSeconds(1);
    };
    const auto isDone = [](Traveller& traveller)
    {
        const std::string screen = traveller.WaitForScreen();
        const bool hasRewards = !traveller.Player().Social->Guilds->LastRewardedPeriod.empty();
        return hasRewards && (screen == "HomeState" || screen == "GuildHubState");
    };
    return {.isDone = isDone,
        .moves = {{"HomeState", wait}, {"GuildHubState", wait}, {"GuildArenaHubState", &Traveller::Retreat},
            {"GuildWeeklySplitStateController", &Traveller::Retreat},
            {"GuildSeasonLeaderboardsState", &Traveller::Retreat}},
        .elsewhere = &Traveller::GoOn};
}

void ReachLastRankedBattle(Traveller& traveller)
{
    ReachMiddleGame(traveller);
    PlayedGame& game = traveller.Game();
    Logic::PersistUnlockedState(game.Player(), "ranked-mode");
    game.Present(Controllers::NewHomeState);
    game.Tap("OK"); // closes the introduction to ranked mode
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
            traveller.TapText("Ranked"); // The new season begins when the player opens ranked mode.
        else
            traveller.Game().Present(Controllers::NewHomeState); // The new home screen shows the end of the season.
        traveller.PassSeconds(1);
    };
    const auto isDone = [=](Traveller& traveller)
    { return hasSeenEnd(traveller) && isInSeason(traveller) && traveller.WaitForScreen() == "HomeState"; };
    return {.isDone = isDone, .moves = {{"HomeState", wait}}, .elsewhere = &Traveller::GoOn};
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

// Taps the buy button of the store's dialog, if the dialog is open.
void Pay(Traveller& traveller)
{
    constexpr double SecondsWithoutTaps = 1.1; // During this time, a new dialog ignores taps on its buy button.
    traveller.PassSeconds(SecondsWithoutTaps);
    if (const auto* dialog = traveller.Game().Find<Views::PurchaseDialogUiView>())
    {
        try
        {
            traveller.Game().Tap(*dialog, "buyButton");
        }
        catch (const Base::TimeoutException&)
        {
            // The dialog is just closing, so its button cannot be tapped. The player tries again with the next move.
        }
    }
    traveller.PassSeconds(1);
}

// `purchasesAfterwards` is the number of all purchases of the player, also on earlier legs.
Leg Buy(const std::string& product, int purchasesAfterwards)
{
    const auto buy = [product](Traveller& traveller)
    {
        if (IsStoreWaiting(traveller))
            return traveller.PassSeconds(5); // The product is already paid for, so the player only waits.
        ++traveller.begunPurchases;
        Tovrask::Store::InAppPurchaseData purchase;
        purchase.IapId = ProductPrefix + product;
        ContextOf(traveller).InAppPurchaseHandlerFactory.Buy(purchase);
        traveller.PassSeconds(0.5);
        Pay(traveller);
    };
    const auto isDone = [purchasesAfterwards](Traveller& traveller)
    {
        const auto finishedPurchases = std::ssize(traveller.Player().Statistics->IapStatistics->IapPurchases);
        if (finishedPurchases >= purchasesAfterwards)
            return true;
        // After so many refused purchases, the player gives up, because not everything is on sale for everybody.
        constexpr int MostRefusals = 3;
        const auto refusals = traveller.begunPurchases - finishedPurchases;
        return refusals >= MostRefusals && !IsStoreWaiting(traveller);
    };
    return {.isDone = isDone, .moves = {{"HomeState", buy}, {"TournamentState", buy}}};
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
            return traveller.PassSeconds(5); // The vault is already paid for, so the player only waits.
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Machine(), {"VaultState"});
        traveller.PassSeconds(1);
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
    return {.isDone = isDone,
        .moves = {{"HomeState", open}, {"VaultState", choose}, {"VaultPremiumPurchaseState", buy}},
        .elsewhere = &Traveller::GoOn};
}

// ---- Screens ----

Leg Visit(const char* screen)
{
    const auto open = [screen](Traveller& traveller)
    {
        Controllers::GoTo(ContextOf(traveller), traveller.Game().Scene().ScreenMachine(), {screen});
        traveller.PassSeconds(1);
    };
    const auto isDone = [screen](Traveller& traveller) { return traveller.HasSeen(screen); };
    return {.isDone = isDone, .moves = {{"HomeState", open}}};
}

// Visits many screens, one after the other.
std::vector<Leg> Tour()
{
    constexpr const char* Screens[] = {"ShopOffersState", "ShopPacksState", "ShopChestState", "ShopGoldGemState",
        "VaultState", "TokenShopState", "QuestState", "RewardTrackState", "EventsState", "LeaguesMapState",
        "FriendListState", "FriendRequestsState", "GuildHubState"};
    std::vector<Leg> tour;
    for (const char* screen : Screens)
        tour.push_back(Visit(screen));
    return tour;
}

// ---- All ways ----

Leg EnterTournament()
{
    const auto tapBattle = [](Traveller& traveller) { traveller.TapText("Battle"); };
    const auto waitForOpponents = [](Traveller& traveller) { traveller.PassSeconds(1); };
    return {.isDone = [](Traveller& traveller) { return traveller.Battle() > 0; },
        .moves = {{"HomeState", tapBattle}, {"MatchmakingState", waitForOpponents}}};
}

// Adds three ways for each product, because the player can buy it at the beginning, later, and during a tournament.
void AddPurchases(std::vector<Way>& ways)
{
    const auto remainNewPlayer = [](Traveller&) {};
    for (const std::string& product : FindProducts())
    {
        const Leg buy = Buy(product, /*purchasesAfterwards=*/1);
        ways.push_back({.name = "new-player-buys-" + product, .prepare = remainNewPlayer, .legs = {buy}});
        ways.push_back({.name = "player-buys-" + product, .prepare = ReachMiddleGame, .legs = {buy}});
        ways.push_back(
            {.name = "fighter-buys-" + product, .prepare = ReachMiddleGame, .legs = {EnterTournament(), buy}});
    }
}

std::vector<Way> MakeWays()
{
    const Leg finishRound = {.isDone = IsOnNextBoard, .moves = {}, .elsewhere = &Traveller::GoOn};
    const Leg returnHome = {.isDone = IsBackFromTournament, .moves = {}, .elsewhere = &Traveller::GoOn};
    const Leg buyGems = Buy("gems.pack_005", /*purchasesAfterwards=*/1);
    const Leg buyVault = Buy("vault.standard_005", /*purchasesAfterwards=*/2);
    std::vector<Way> ways = {
        {.name = "start", .prepare = ReachMiddleGame, .legs = {}},
        {.name = "round", .prepare = ReachMiddleGame, .legs = {EnterTournament(), finishRound}},
        {.name = "last-battle", .prepare = ReachLastBattle, .legs = {returnHome}},
        {.name = "event", .prepare = ReachEasyEvent, .legs = {PlayEvent()}},
        {.name = "dungeon", .prepare = ReachEndOfDungeon, .legs = {PlayDungeon()}},
        {.name = "guild-week", .prepare = ReachLastBattleForGuild, .legs = {FinishTournament(), OutlastGuildWeek()}},
        {.name = "ranked-season",
            .prepare = ReachLastRankedBattle,
            .legs = {FinishTournament(), OutlastRankedSeason()}},
        {.name = "purchases", .prepare = ReachMiddleGame, .legs = {buyGems, buyVault}},
        {.name = "vault", .prepare = FillVault, .legs = {BuyVault()}},
        {.name = "tour", .prepare = ReachMiddleGame, .legs = Tour()},
    };
    AddPurchases(ways);
    return ways;
}

}

const std::vector<Way>& AllWays()
{
    static const std::vector<Way> ways = MakeWays();
    return ways;
}

}
