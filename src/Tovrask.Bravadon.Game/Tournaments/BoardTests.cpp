#include "Base/FrameTime.h"
#include "Host/Platform.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ReplayPlayer.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/DetailedDamageStateUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Begins on the board of a prepared battle.
class BoardScreenTest : public testing::Test, protected PlayedGame
{
protected:
    BoardScreenTest() { ShowPreparedBattle(*this); }

    // Simulates the battle that has just begun, but does not show it. Returns the text that the result screen must
    // show.
    std::string ExpectedResult()
    {
        const Data::TournamentData& tournament = *Player().CurrentTournament();
        const auto& startup = *resources.LoadAsset<Config::StartupStateConfig>(AssetReference("startup"));
        const Config::Catalogs& catalogs = *startup.catalogIndex;
        const auto battle = Logic::CreateSimulationModel({
            .Catalogs = &catalogs,
            .BattleSpecification = startup.battleSpecificationConfig,
            .GameModeSpecification = catalogs.GameplayModesCatalog->defaultGameplayMode->gameModeSpecificationConfig,
            .Seed = tournament.CachedRandomSeed.value(),
            .TeamA = Player().Army,
            .TeamB = tournament.CurrentOpponent->Battles[0]->Army,
            .ArenaId = tournament.Parameters->ArenaId,
        });
        const int longest = Logic::LongestBattleInSeconds(*startup.battleSpecificationConfig);
        const auto* winner = Logic::PlayToEnd(*battle, longest);
        return winner == battle->PlayerTeam ? "You won this battle" : winner ? "No victory this time" : "Draw";
    }

    // Returns a visible card whose champion may enter the board. Skips the champion with `exceptId`.
    const Views::ChampionCardUiView& FindFreeCard(std::string_view exceptId = "") const
    {
        for (const Views::ChampionCardUiView* card : FindAll<Views::ChampionCardUiView>())
        {
            const bool isInSight = test.stage.Root().contains(card->mapToItem(&test.stage.Root(), {card->width(), 0}));
            if (isInSight && card->ViewData().DragEnabled && card->ChampionId() != exceptId)
                return *card;
        }
        throw ArgumentException("All champions stand on the board.");
    }
};

TEST_F(BoardScreenTest, ABattleEndsLikeItsSimulation)
{
    StartBattle();
    const std::string expected = ExpectedResult();
    PlayFast(*this);
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue"); // skips the animation and shows everything at once
    EXPECT_EQ(result.BriefStatistics(), expected);

    // Until the end of the prepared battle, a guest plays in place of the real player.
    EXPECT_TRUE(Player().IsTemporary);
    Tap("Continue");
    WaitForHome();
    EXPECT_FALSE(Player().IsTemporary);
}

TEST(BoardScreen, WorksOnASlowDevice)
{
    PlayedGame game;
    game.WaitForHome();
    // The limit is so short that each loading step runs in its own frame.
    FrameTime::limit = std::chrono::milliseconds(3);
    ShowPreparedBattle(game);
    game.StartBattle();
    game.WaitFor<Views::BattleOverStateUiView>();
}

TEST_F(BoardScreenTest, StatisticsListAllFighters)
{
    StartBattle();
    PlayFast(*this);
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue"); // skips the animation and shows everything at once
    Tap(result, "moreStatsButton");

    std::set<std::pair<const void*, std::string>> champions; // Minions are counted for their summoners.
    const Ref<Data::BattleDamageDetailsData> details = Player().CurrentTournament()->LastBattleDamageDetails;
    for (const auto* team : {&details->AllyTeamStats, &details->EnemyTeamStats})
        for (const auto& champion : *team)
            if (champion->SummonerId.empty() && !champion->WasReplaced)
                champions.emplace(team, champion->ChampionId);

    auto& statistics = WaitFor<Views::DetailedDamageStateUiView>();
    const auto waitForRows = [&](size_t count)
    { WaitUntil([&] { return FindAll<Views::BattleStatsCellUiView>().size() == count; }, "all rows"); };
    Tap("Taken"); // This list contains no heroes.
    waitForRows(champions.size());
    Tap("Healed");
    waitForRows(champions.size() + 2); // the champions and both heroes
    WaitUntilAtRest();
    const auto& list = Need(Find<Views::BattleStatsTabUiView>());
    test.Drag(test.CenterOf(list), test.CenterOf(list) - QPoint(0, 200));
    EXPECT_GT(list.Position(), 100) << "The player can scroll the list.";

    // The summary of the round can be opened and closed.
    const auto* summary = statistics.property("damageDetails").value<Views::EndOfRoundStatsUiView*>();
    EXPECT_FALSE(summary->IsActiveInHierarchy());
    Tap(statistics, "openRoundStatsButton");
    WaitUntil([&] { return summary->IsActiveInHierarchy(); }, "the summary");
    Tap(statistics, "collapseRoundStatsButton");
    WaitUntil([&] { return !summary->IsActiveInHierarchy(); }, "the end of the summary");

    Tap(statistics, "closeButton");
    Tap("Continue");
    WaitForHome();
}

TEST_F(BoardScreenTest, PlayerCanReplaceAChampionBeforeTheBattle)
{
    WaitForBoard();
    WaitUntilAtRest();
    const Ref<Data::PlacedChampionData> leaver = Player().Army->Champions[0];
    const QPoint tile = PointOfTile(*this, leaver->Position->X, leaver->Position->Y);
    test.Drag(tile, test.CenterOf(Find<Views::ChampionPanelUiView>()->Scroller()));
    Tap("Battle");
    WaitUntilReady();
    EXPECT_FALSE(Find<Views::BattleStateUiView>())
        << "The battle does not start, because another champion can be placed.";

    const Views::ChampionCardUiView& card = FindFreeCard(leaver->Id);
    const std::string newcomer = card.ChampionId();
    test.Drag(test.CenterOf(card), tile);
    StartBattle();
    EXPECT_TRUE(Player().Army->ContainsChampion(newcomer));
    EXPECT_FALSE(Player().Army->ContainsChampion(leaver->Id));

    const std::string expected = ExpectedResult();
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue");
    EXPECT_EQ(result.BriefStatistics(), expected);
}

TEST_F(BoardScreenTest, ADraggedChampionDoesNotJoinAFullArmy)
{
    constexpr int Holding = 1; // the finger that still drags a card when the battle starts
    const size_t armySize = Player().Army->Champions.size();
    WaitUntilAtRest();
    const Views::ChampionCardUiView& card = FindFreeCard();
    const auto tile = BoardOf(*this).ArmyPlacement().Positioner().GetAvailableTileForChampion(card.ChampionId());
    test.Press(test.CenterOf(card), Holding);
    test.Move(PointOfTile(*this, tile.value().BoardPositionX, tile.value().BoardPositionY), Holding);
    ASSERT_TRUE(BoardOf(*this).ArmyPlacement().Positioner().IsDraggingChampion());
    StartBattle();
    EXPECT_EQ(Player().Army->Champions.size(), armySize);
}

TEST_F(BoardScreenTest, ChampionsCanBeUpgradedAndPlacedFromTheirDetails)
{
    WaitForBoard();
    for (const auto& [id, balance] : Player().Currencies)
        balance->SetBalance(100000);
    const Views::ChampionCardUiView& card = FindFreeCard();
    const std::string champion = card.ChampionId();
    const int level = card.ChampionLevel();
    Tap(card);

    auto& details = WaitFor<Views::ChampionDetailsStateUiView>();
    Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(Logic::GetChampionLevel(Player(), champion), level + 1);
    Tap("To the board");
    WaitForBoard();
    ASSERT_TRUE(Player().Army->ContainsChampion(champion));
    EXPECT_EQ(Player().Army->Champions.back()->Level, level + 1) << "The new champion is the last one in the army.";
}

TEST_F(BoardScreenTest, TheHeroCanBeUpgradedAndReplaced)
{
    const auto& board = WaitForBoard();
    Controllers::Context& context = Context();
    Data::PlayerUserData& player = *context.User.CurrentPlayer();
    for (const Config::HeroCatalogEntry* hero : context.Application.Catalogs.HeroesCatalog->entries)
    {
        Logic::ObtainHero(player, *hero);
        player.Currencies[hero->upgradeCurrency->id] = New<Data::CurrencyValueData>();
    }
    for (const auto& [id, balance] : player.Currencies)
        balance->SetBalance(100000);
    Tap(Need(board.HubUiView().HeroDetailsUiView().Find<Views::ButtonComponent>()));

    auto& details = WaitFor<Views::HeroDetailsStateUiView>();
    Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(player.Army->Hero->Level, 2);

    const std::string previous = player.Army->Hero->Id;
    const auto heroes = FindAll<Views::ClickableHeroUiView>();
    const auto chosen = std::ranges::find_if(heroes, [](const auto* hero)
        { return hero->property("selectedGlow").template value<Host::SceneObject*>()->IsActive(); });
    // The list shows the chosen hero and its neighbours.
    const auto neighbour = chosen == heroes.begin() ? chosen + 1 : chosen - 1;
    Tap(**neighbour);
    Tap("Choose");
    WaitForBoard();
    const std::string next = player.Army->Hero->Id;
    EXPECT_NE(next, previous);
    EXPECT_EQ(player.Army->Hero->Level, Logic::GetHeroLevel(player, next));
    StartBattle();
}

TEST_F(BoardScreenTest, ATapOnAHeroBesideTheBoardShowsItsDetails)
{
    for (const bool isOpponent : {false, true})
    {
        WaitForBoard();
        WaitUntilAtRest();
        const auto heroes = FindAll<Views::HeroWorldView>();
        const auto [left, right] = std::ranges::minmax(heroes, {}, [](const auto* hero) { return hero->Position().x; });
        test.Tap(*(isOpponent ? right : left)->Find<Views::Figure>());
        const auto& details = WaitFor<Views::HeroDetailsStateUiView>();
        EXPECT_EQ(details.property("isSingle").toBool(), isOpponent)
            << "The screen shows all heroes of the player, but only one hero of the opponent.";
        Tap(details.ExitButton());
    }
}

TEST_F(BoardScreenTest, ATapOnASynergyMarksItsChampions)
{
    const auto& screen = WaitForBoard();
    const auto isLit = [this](const Ref<Data::PlacedChampionData>& champion)
    {
        const Views::TileWorldView* tile =
            Find<Views::BoardWorldView>()->GetTile(champion->Position->X, champion->Position->Y);
        return tile->ColorType() != Views::TileColorType::Normal;
    };
    const auto& champions = Player().Army->Champions;

    WaitUntilAtRest();
    const Views::SynergyUiView& synergy =
        *std::ranges::min(screen.SynergyPanelUiView().FindAll<Views::SynergyUiView>(), {}, &QQuickItem::x);
    Tap(synergy);
    WaitFor<Views::BoostTooltipUiView>();
    EXPECT_TRUE(std::ranges::any_of(champions, isLit));
    EXPECT_FALSE(std::ranges::all_of(champions, isLit)) << "Some champions do not belong to the synergy.";

    test.Tap(screen); // A tap anywhere closes the tooltip, but not the board.
    WaitUntilGone<Views::BoostTooltipUiView>();
    EXPECT_TRUE(std::ranges::none_of(champions, isLit));
    EXPECT_TRUE(Find<Views::TournamentStateUiView>());

    Tap(synergy);
    WaitFor<Views::BoostTooltipUiView>();
    test.Resize({960, 1280}); // In a window of another size, the tooltip would point at nothing.
    WaitUntilGone<Views::BoostTooltipUiView>();
}

// One finger drags a champion over the board, which shows the champion's synergies. Another finger taps a synergy.
// Touch is locked while the tooltip opens. Therefore the dragged champion goes back, and its synergy disappears.
TEST(BoardScreen, ASynergyCanBeTappedDuringADrag)
{
    PlayedGame game;
    ShowPreparedBattle(game);
    game.WaitUntilAtRest();
    game.Tap("2"); // the second deck, which is empty
    game.WaitUntilAtRest();
    // Returns null if the panel has no other synergy.
    const auto findSynergy = [&](const std::set<std::string>& except)
    {
        const auto all =
            Need(game.Find<Views::TournamentStateUiView>()).SynergyPanelUiView().FindAll<Views::SynergyUiView>();
        const auto found = std::ranges::find_if(
            all, [&](const auto* synergy) { return !except.contains(synergy->ViewData().SynergyData.Id); });
        return found == all.end() ? nullptr : *found;
    };
    std::set<std::string> before;
    while (const Views::SynergyUiView* synergy = findSynergy(before))
        before.insert(synergy->ViewData().SynergyData.Id);

    // Drags one card after another until a champion brings a new synergy. This champion is not released.
    for (const Views::ChampionCardUiView* card : game.FindAll<Views::ChampionCardUiView>())
    {
        const QPoint start = game.test.CenterOf(*card);
        if (!card->ViewData().DragEnabled || start.x() > 700)
            continue;

        game.test.Press(start);
        for (int way = 0; way <= 700; way += 70, game.Step(0.1)) // up to the enemies' tiles
            game.test.Move(start - QPoint(0, way));
        if (findSynergy(before))
            break;

        game.test.Move(start);
        game.Step(0.1);
        game.test.Release(start);
        game.Pass(1);
    }
    const QPoint synergy = game.test.CenterOf(Need(findSynergy(before)));
    constexpr int OtherFinger = 1;
    game.test.Press(synergy, OtherFinger);
    game.test.Release(synergy, OtherFinger);

    game.Pass(2);
    EXPECT_FALSE(findSynergy(before)) << "The champion is back among the cards.";
    EXPECT_FALSE(game.Find<Views::TooltipUiView>());
    EXPECT_EQ(game.Screen(), "TournamentState");
}

TEST_F(BoardScreenTest, AClassLimitIsShownAndEnforced)
{
    constexpr int MostKnights = 2; // The army has three.
    WaitForBoard();
    Player().CurrentTournament()->Parameters->Modifiers = {
        New<Data::ClassOriginLimitData>("ClassLimit", "Knight", MostKnights)};
    Present(Controllers::NewTournamentResumeState);
    WaitUntilReady();
    const auto shownKnights = [this]
    { return Need(Find<Views::TournamentModifierUiView>()->Find<Host::TextComponent>()).Text(); };
    const auto shownStrength = [this]
    { return Find<Views::TournamentStateUiView>()->PlayerPowerLevel().Find<Host::TextComponent>()->Text(); };
    const auto countFaint = [this]
    {
        return std::ranges::count_if(FindAll<Views::ChampionWorldViewBase>(),
            [](const auto* champion) { return champion->parentItem()->opacity() < 1; });
    };
    EXPECT_EQ(shownKnights(), "3/2");
    EXPECT_EQ(countFaint(), 1) << "One knight may not fight.";
    const std::string strength = shownStrength();

    auto& sign = *Find<Views::TournamentModifierUiView>();
    WaitUntilAtRest();
    sign.UpdateView(sign.ViewData()); // as after each change of the army
    EXPECT_TRUE(sign.property("cellVisibleDirector").value<Host::Director*>()->IsPlaying())
        << "The sign plays its opening animation again.";

    Tap("Battle"); // The champion that may not fight leaves, so there is room for another one.
    WaitUntil([&] { return shownKnights() == "2/2"; }, "the knight to leave");
    WaitUntilAtRest();
    EXPECT_EQ(shownStrength(), strength) << "The faint knight did not count before.";
    EXPECT_EQ(countFaint(), 0);
}

// A new screen may end the board's battle and create its own before the board closes.
TEST_F(BoardScreenTest, TheBoardSurvivesTheEarlyEndOfItsBattle)
{
    Context().SimulationDisposal.DisposeAll();
    Step(0.1);
    Present(Controllers::NewTournamentResumeState);
    WaitUntilReady();
}

TEST_F(BoardScreenTest, BackKeyAsksBeforeQuitting)
{
    WaitForBoard();
    PressBack();
    WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_EQ(test.frames.Scale().Effective(), 0) << "The game's time stops while the player decides.";

    Tap("No");
    WaitUntilGone<Views::MessageBoxStateUiView>();
    EXPECT_GT(test.frames.Scale().Effective(), 0);
    EXPECT_FALSE(WantsToQuit());

    PressBack();
    Tap("Yes");
    WaitUntil([this] { return WantsToQuit(); }, "the end of the game");
}

TEST(Analytics, ReportsThePerformanceOfEachScreen)
{
    PlayedGame game;
    game.Server().Feature<LocalServer::ConfigurationRoutes>().remoteConfiguration =
        R"({"activeEventGroups": ["performance"]})";
    game.WaitForHome();
    game.PressBack();
    game.WaitFor<Views::MessageBoxStateUiView>();

    std::vector<std::string> events; // the id of each event, with the screen
    std::istringstream waiting(game.test.platform.files->Read("Analytics/waiting.jsonl"));
    for (std::string json; std::getline(waiting, json);)
    {
        const auto event = ReadJson<Plinthor::BigQueryEventData>(json);
        if (event->GroupId != "performance")
            continue;

        events.push_back(event->EventId + " " + event->P1.value_or(""));
        if (event->EventId == "app-loading-time")
            EXPECT_NE(event->Data.value_or("").find(R"("medium")"), std::string::npos)
                << "The graphics quality is missing: " << *event->Data;
    }
    EXPECT_EQ(events,
        (std::vector<std::string>{
            "device-info ",
            "app-loading-time HomeState",
            "performance-test ",
            "transition HomeState",
            "state HomeState",
            "transition MessageBoxState",
        }));
}

// The stored battle starts again, as if the game had been closed in the middle of it.
TEST(StoredBattles, StartAgainUnchangedAndWithoutATap)
{
    const auto store = [](const PlayedGame& game)
    {
        const Data::TournamentData& tournament = *game.Player().CurrentTournament();
        const auto replay = Logic::CreateReplay({
            .TeamA = *game.Player().Army,
            .TeamB = *tournament.CurrentOpponent->Battles[0]->Army,
            .ArenaId = tournament.Parameters->ArenaId,
            .RandomSeed = tournament.CachedRandomSeed.value(),
        });
        replay->Created = DateTime(); // The date may differ.
        return replay;
    };
    Ref<Simulation::ReplayStorage::Replay> replay;
    {
        PlayedGame game;
        ShowPreparedBattle(game);
        game.StartBattle();
        replay = store(game);
    }
    // The battle also starts for a new player without a hero, and with news popups.
    PlayedGame game({}, {.replay = replay, .playsPrologue = true, .hasPopups = true});
    game.WaitForBattle();
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*store(game)), Simulation::ReplayStorage::ToJson(*replay));
}

TEST(StoredBattles, OnlyValidFilesInTheirFolderArePlayed)
{
    PlayedGame game;
    game.WaitForHome();
    const Data::ArmyData& army = *game.Player().Army;
    const auto upper = Logic::MirrorFormation(
        army, game.Context().Application.Catalogs.ArenasCatalog->GetEntry("EmpireArena")->BoardSpecification());
    const auto replay = Logic::CreateReplay({.TeamA = army, .TeamB = *upper, .ArenaId = "EmpireArena"});
    Host::IFiles& files = *Host::Platform::Current().files;
    for (const char* path : {"Replay/Valid.json", "Elsewhere.json"})
        files.Write(path, Simulation::ReplayStorage::ToJson(*replay));
    replay->TeamB->Champions[0]->ChampionId = "Nobody";
    files.Write("Replay/UnknownChampion.json", Simulation::ReplayStorage::ToJson(*replay));

    Controllers::ReplayPlayer player(game.Context(), game.Machine());
    for (const char* path : {"Elsewhere.json", "Replay/../Elsewhere.json", "Replay/UnknownChampion.json"})
    {
        EXPECT_THROW(player.StartReplay(files.FullPath(path)), Exception) << path;
        EXPECT_FALSE(game.Player().IsTemporary) << path << ": No guest may replace the player.";
    }
    player.StartReplay(files.FullPath("Replay/Valid.json"));
    game.WaitForBattle();
}

}

}
