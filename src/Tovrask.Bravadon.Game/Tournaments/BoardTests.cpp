#include "Base/Format.h"
#include "Base/FrameTime.h"
#include "Host/Platform.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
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
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleIntroStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Battles/DetailedDamageStateUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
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
        return winner == battle->PlayerTeam ? "You won the battle!" : winner ? "Better luck next time" : "Draw";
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

    // The player's hero stands on the left of the board, and the opponent's hero on the right.
    Views::HeroWorldView& HeroBesideTheBoard(bool isOpponent) const
    {
        const auto heroes = FindAll<Views::HeroWorldView>();
        const auto [left, right] = std::ranges::minmax(heroes, {}, [](const auto* hero) { return hero->Position().x; });
        return isOpponent ? *right : *left;
    }

    static std::set<std::string> HeroesOn(Host::SceneObject& screen)
    {
        std::set<std::string> heroes;
        for (const Views::Figure* figure : screen.FindAll<Views::Figure>())
            heroes.insert(figure->Character().toStdString());
        return heroes;
    }

    void GiveMuchOfEachCurrency()
    {
        for (const auto& [id, balance] : Player().Currencies)
            balance->SetBalance(100000);
    }

    void ObtainAllHeroes()
    {
        for (const Config::HeroCatalogEntry* hero : Context().Application.Catalogs.HeroesCatalog->entries)
        {
            Logic::ObtainHero(Player(), *hero);
            Player().Currencies[hero->upgradeCurrency->id] = New<Data::CurrencyValueData>();
        }
    }

    // Returns another hero from the list in the details. The list shows the chosen hero and its neighbours.
    const Views::ClickableHeroUiView& FindNeighbourOfChosenHero() const
    {
        const auto heroes = FindAll<Views::ClickableHeroUiView>();
        const auto chosen = std::ranges::find_if(heroes, [](const auto* hero)
            { return hero->property("selectedGlow").template value<Host::SceneObject*>()->IsActive(); });
        return **(chosen == heroes.begin() ? chosen + 1 : chosen - 1);
    }

    // Counts the champions of both teams in the last battle. The statistics add minions to their summoners.
    size_t CountFighters() const
    {
        const Ref<Data::BattleDamageDetailsData> details = Player().CurrentTournament()->LastBattleDamageDetails;
        std::set<std::pair<const void*, std::string>> champions; // with their team
        for (const auto* team : {&details->AllyTeamStats, &details->EnemyTeamStats})
            for (const auto& champion : *team)
                if (champion->SummonerId.empty() && !champion->WasReplaced)
                    champions.emplace(team, champion->ChampionId);
        return champions.size();
    }

    size_t CountDeathMarks() const
    {
        return std::ranges::count_if(FindAll<Views::BattleStatsCellUiView>(),
            [](const Views::BattleStatsCellUiView* row)
            {
                const auto* mark = row->property("deathMark").value<Host::SceneObject*>(); // null for a hero
                return mark && mark->IsActive();
            });
    }

    void WaitForRowsOfStatistics(size_t count)
    {
        WaitUntil([&] { return FindAll<Views::BattleStatsCellUiView>().size() == count; }, "all rows");
    }

    // Returns the numbers in the rows, from top to bottom, with the lengths of their bars. The longest bar has
    // length 1.
    std::vector<std::pair<std::string, double>> BarsInStatistics() const
    {
        auto rows = FindAll<Views::BattleStatsCellUiView>();
        std::ranges::sort(rows, {}, &QQuickItem::y);
        std::vector<std::pair<std::string, double>> bars;
        for (const Views::BattleStatsCellUiView* row : rows)
            bars.emplace_back(row->property("totalText").value<Host::TextComponent*>()->Text(),
                row->property("totalBar").value<Host::ImageComponent*>()->FillAmount());
        return bars;
    }

    std::set<std::string> LevelsInStatistics() const
    {
        std::set<std::string> levels;
        for (Views::BattleStatsCellUiView* row : FindAll<Views::BattleStatsCellUiView>())
            levels.insert(row->Find<Views::CharacterLevelComponent>()->Find<Host::TextComponent>()->Text());
        return levels;
    }

    std::vector<Views::SynergyUiView*> ShownSynergies() const
    {
        return Need(Find<Views::TournamentStateUiView>()).SynergyPanelUiView().FindAll<Views::SynergyUiView>();
    }

    // Drags one card after another over the board until a champion brings a synergy. Does not release this champion.
    void HoldChampionWithSynergy()
    {
        for (const Views::ChampionCardUiView* card : FindAll<Views::ChampionCardUiView>())
        {
            const QPoint start = test.CenterOf(*card);
            if (!card->ViewData().DragEnabled || start.x() > 700)
                continue;

            test.Press(start);
            for (int way = 0; way <= 700; way += 70, Step(0.1)) // up to the enemies' tiles
                test.Move(start - QPoint(0, way));
            if (!ShownSynergies().empty())
                return;

            test.Move(start);
            Step(0.1);
            test.Release(start);
            Pass(1);
        }
        throw ArgumentException("No champion has brought a synergy.");
    }
};

TEST_F(BoardScreenTest, ABattleOfAGuestEndsLikeItsSimulation)
{
    StartBattle();
    const std::string expected = ExpectedResult();
    PlayFast(*this);
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue"); // skips the animation and shows everything at once
    EXPECT_EQ(result.BriefStatistics(), expected);
    EXPECT_TRUE(Player().IsTemporary) << "The guest stays until the end of the battle.";

    Tap("Continue");
    WaitForHome();
    EXPECT_FALSE(Player().IsTemporary) << "The real player is back.";
}

TEST(BoardScreen, ABattleCanBePlayedOnASlowDevice)
{
    PlayedGame game;
    game.WaitForHome();
    // The limit is so short that each loading step runs in its own frame. The test program resets the limit
    // before each test.
    FrameTime::limit = std::chrono::milliseconds(3);
    ShowPreparedBattle(game);
    game.StartBattle();
    PlayFast(game);
    game.WaitFor<Views::BattleOverStateUiView>();
}

TEST_F(BoardScreenTest, AllStatisticsCanBeReadAndClosedAfterABattle)
{
    StartBattle();
    PlayFast(*this);
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue"); // skips the animation and shows everything at once

    // The statistics must show one dead champion with these numbers.
    const Data::BattleDamageDetailsData& details = *Player().CurrentTournament()->LastBattleDamageDetails;
    for (const auto* team : {&details.AllyTeamStats, &details.EnemyTeamStats})
        for (const auto& fighter : *team)
            fighter->IsDead = false;
    Data::ChampionBattleStatsData& champion = *details.AllyTeamStats[0];
    champion.IsDead = true;
    champion.TotalDamageDealt = 1001;
    champion.ReceivedDamage = 2002;
    champion.HealingDone = 3003;
    champion.AutoAttackDamage = 404;
    champion.AbilityDamage = 597;
    Tap(result, "moreStatsButton");

    // One list for each kind of statistics
    const size_t champions = CountFighters();
    constexpr size_t Heroes = 2;
    auto& statistics = WaitFor<Views::DetailedDamageStateUiView>();
    WaitForRowsOfStatistics(champions + Heroes);
    EXPECT_TRUE(Shows("1001")) << "the damage that the champion caused";
    EXPECT_TRUE(Shows("404")) << "the part of its attacks";
    EXPECT_TRUE(Shows("597")) << "the part of its abilities";
    Tap("Taken");
    WaitForRowsOfStatistics(champions); // This list contains no heroes.
    EXPECT_TRUE(Shows("2002"));
    Tap("Healed");
    WaitForRowsOfStatistics(champions + Heroes);
    EXPECT_TRUE(Shows("3003"));
    EXPECT_EQ(CountDeathMarks(), 1) << "Only one champion is dead.";

    // In this battle, all champions have the same level, and so do both heroes.
    const Data::ArmyData& army = *Player().Army;
    const std::set levels{std::to_string(army.Hero->Level), std::to_string(army.Champions[0]->Level)};
    EXPECT_EQ(LevelsInStatistics(), levels);
    WaitUntilAtRest();
    const auto& list = Need(Find<Views::BattleStatsTabUiView>());
    test.Drag(test.CenterOf(list), test.CenterOf(list) - QPoint(0, 200));
    EXPECT_GT(list.Position(), 100) << "The player can scroll the list.";

    // The summary of the round can be opened and closed.
    const auto* summary = statistics.property("damageDetails").value<Views::EndOfRoundStatsUiView*>();
    EXPECT_FALSE(summary->IsActiveInHierarchy());
    Tap(statistics, "openRoundStatsButton");
    WaitUntil([&] { return summary->IsActiveInHierarchy(); }, "the summary");
    EXPECT_EQ(summary->BriefStatistics(), result.BriefStatistics());
    Tap(statistics, "collapseRoundStatsButton");
    WaitUntil([&] { return !summary->IsActiveInHierarchy(); }, "the end of the summary");

    Tap(statistics, "closeButton");
    Tap("Continue");
    WaitForHome();
}

TEST_F(BoardScreenTest, StatisticsCompareAllChampionsWithTheBest)
{
    struct Fighter
    {
        const char* id;
        float dealt;
        float taken;
        float healed;
    };
    const Fighter fighters[] = {
        {"EmpireKnight", 50, 400, 20},
        {"ForestPriest", 200, 100, 40},
        {"EmpireRanger", 100, 200, 10},
    };
    const auto details = New<Data::BattleDamageDetailsData>();
    const auto noHero = New<Data::HeroBattleStatsData>(); // Without an id, the lists show no hero.
    details->AllyHeroStats = noHero;
    details->EnemyHeroStats = noHero;
    for (const auto& [id, dealt, taken, healed] : fighters)
    {
        const auto champion = New<Data::ChampionBattleStatsData>();
        champion->ChampionId = id;
        champion->TotalDamageDealt = dealt;
        champion->ReceivedDamage = taken;
        champion->HealingDone = healed;
        details->AllyTeamStats.Add(champion);
    }
    Player().CurrentTournament()->LastBattleDamageDetails = details;
    Machine().CurrentState()->PushState(Controllers::NewDetailedDamageState(Context(), /*isPreviousBattle=*/true));
    WaitForScreen("DetailedDamageState");

    using Bars = std::vector<std::pair<std::string, double>>;
    const std::pair<const char*, Bars> lists[] = {
        {"Dealt", {{"200", 1}, {"100", 0.5}, {"50", 0.25}}},
        {"Taken", {{"400", 1}, {"200", 0.5}, {"100", 0.25}}},
        {"Healed", {{"40", 1}, {"20", 0.5}, {"10", 0.25}}},
    };
    for (const auto& [list, bars] : lists)
    {
        Tap(list);
        WaitUntilAtRest(); // until the bars have grown
        EXPECT_EQ(BarsInStatistics(), bars) << list;
    }
}

TEST_F(BoardScreenTest, TheBannerNamesTheResultOfABattle)
{
    for (const auto& [playerWins, banner] : {std::pair(true, "Victory!"), std::pair(false, "Defeat")})
    {
        Present(Controllers::NewHomeState); // A prepared battle starts from the home screen.
        ShowPreparedBattle(*this);
        StartBattle();
        const auto& battle = *As<Controllers::BattleStateController>(Machine().CurrentState())->SimulationController();
        for (auto* loser : playerWins ? battle.GetEnemyChampions() : battle.GetPlayerChampions())
            loser->Health = Simulation::Fix::Zero;
        WaitFor<Views::BattleOverStateUiView>();
        EXPECT_TRUE(Shows(banner)) << banner;
    }
}

TEST_F(BoardScreenTest, BothHeroesAppearBeforeAndAfterABattle)
{
    const Data::ArmyData& enemyArmy = *Player().CurrentTournament()->CurrentOpponent->Battles[0]->Army;
    const std::set heroes{Player().Army->Hero->Id, enemyArmy.Hero->Id};
    TapBattle();
    WaitUntil([this] { return Find<Views::BattleIntroStateUiView>(); }, "the intro");
    EXPECT_EQ(HeroesOn(*Find<Views::BattleIntroStateUiView>()), heroes);

    WaitForBattle();
    const auto& battle = *As<Controllers::BattleStateController>(Machine().CurrentState())->SimulationController();
    for (Simulation::ChampionComponent* enemy : battle.GetEnemyChampions())
        enemy->Health = Simulation::Fix::Zero; // ends the battle
    EXPECT_EQ(HeroesOn(WaitFor<Views::BattleOverStateUiView>()), heroes);
    for (const Views::HeroWorldView* hero :
        {battle.ViewSystemData().PlayerHeroWorldView, battle.ViewSystemData().EnemyHeroWorldView})
        EXPECT_FALSE(Need(hero).IsActiveInHierarchy()) << "The hero has left its podium in the arena.";
}

TEST_F(BoardScreenTest, TheHeaderOfABattleDescribesBothSides)
{
    StartBattle();
    const Views::BattleHeaderUiView& header = Find<Views::BattleStateUiView>()->BattleHeaderUiView();
    const auto nameIn = [&](const char* part) { return header.property(part).value<Host::TextComponent*>()->Text(); };
    EXPECT_EQ(nameIn("playerNameText"), Player().User->Name);
    EXPECT_EQ(nameIn("opponentNameText"), Player().CurrentTournament()->CurrentOpponent->User->Name);

    const auto& battle = *As<Controllers::BattleStateController>(Machine().CurrentState())->SimulationController();
    for (Simulation::ChampionComponent* enemy : battle.GetEnemyChampions())
        enemy->Health = enemy->Health / 4;
    Step(0.1);
    const auto healthIn = [&](const char* bar)
    { return header.property(bar).value<Host::ImageComponent*>()->FillAmount(); };
    EXPECT_GT(healthIn("playerSkewedRectangleComponent"), 0.9) << "The battle has only just begun.";
    EXPECT_LT(healthIn("opponentSkewedRectangleComponent"), 0.3) << "The enemies have lost three quarters.";
}

TEST_F(BoardScreenTest, ABattleCountsDownItsLastTenSeconds)
{
    StartBattle();
    const auto& screen = *As<Controllers::BattleStateController>(Machine().CurrentState());
    std::function<float()>& remainingSeconds = screen.SimulationController()->ViewSystemData().GetBattleTimer;
    remainingSeconds = [] { return 10.5f; };
    Step(0.1);
    EXPECT_FALSE(Shows("Overtime!"));

    remainingSeconds = [] { return 9.5f; };
    Step(0.1);
    EXPECT_TRUE(Shows("Overtime!"));
    EXPECT_TRUE(Shows("10")) << "The tenth second from the end has begun.";

    remainingSeconds = [] { return 8.5f; };
    Step(0.1);
    EXPECT_TRUE(Shows("9"));
}

TEST_F(BoardScreenTest, ThePlayerChoosesTheSpeedOfABattle)
{
    StartBattle();
    const auto tapSpeed = [this](double speed)
    {
        Tap(FormatAll(Culture::Current(), "x{0}", {speed})); // Some regions write "x2,5".
        Step(0.1);
        return test.frames.Scale().BaseValue();
    };
    EXPECT_EQ(tapSpeed(2.5), 2.5);
    EXPECT_EQ(tapSpeed(1.5), 1.5);
    EXPECT_EQ(tapSpeed(1.5), 1) << "A second tap on the same speed returns to the normal speed.";
    EXPECT_EQ(tapSpeed(2.5), 2.5);
    EXPECT_EQ(tapSpeed(1), 1);
}

TEST_F(BoardScreenTest, TheHalvesOfTheBoardMeetForTheBattle)
{
    constexpr float DistanceOfRows = 1; // within a half

    const auto distanceOfHalves = [this]
    {
        const Views::BoardWorldView& board = Need(Find<Views::BoardWorldView>());
        const int firstEnemyRow = board.Height() / 2;
        return board.GetTile(0, firstEnemyRow)->Position().z - board.GetTile(0, firstEnemyRow - 1)->Position().z;
    };
    WaitUntilAtRest();
    EXPECT_GT(distanceOfHalves(), DistanceOfRows + 0.1f) << "Before the battle, there is a gap between the armies.";
    StartBattle();
    EXPECT_NEAR(distanceOfHalves(), DistanceOfRows, 0.01f) << "During the battle, there is no gap.";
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

    // The battle is simulated with the new champion.
    const std::string expected = ExpectedResult();
    PlayFast(*this);
    auto& result = WaitFor<Views::BattleOverStateUiView>();
    Tap("Continue"); // skips the animation
    EXPECT_EQ(result.BriefStatistics(), expected);
}

TEST_F(BoardScreenTest, ADraggedChampionDisappearsFromItsTile)
{
    WaitUntilAtRest();
    const auto& battle = *BoardOf(*this).SimulationController();
    const Simulation::ChampionComponent& champion = *battle.GetPlayerChampions().front();
    const auto& figure = Need(battle.ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(&champion));
    const auto& bars = Need(battle.ViewProvider().GetComponentView<Views::ChampionBattleUiView>(&champion));
    const QPoint tile = PointOfTile(*this, champion.Tile->X, champion.Tile->Y);
    const QPoint nextTile = PointOfTile(*this, champion.Tile->X, champion.Tile->Y + 1);

    test.Press(tile);
    test.Move(nextTile);
    Step(0.1);
    EXPECT_FALSE(figure.IsActive());
    EXPECT_FALSE(bars.IsActive());

    test.Move(tile);
    test.Release(tile);
    Step(0.1);
    EXPECT_TRUE(figure.IsActive());
    EXPECT_TRUE(bars.IsActive());
}

TEST_F(BoardScreenTest, EachSavedArmyKeepsItsChanges)
{
    const size_t limit = Player().Army->Champions.size(); // The prepared army is full.
    WaitForBoard();
    const auto savedArmies = FindAll<Views::ArmyDeckCellUiView>();
    Tap(*savedArmies.at(1)); // This army is empty.
    const std::string champion = FindFreeCard().ChampionId();
    PlaceByHand(*this, champion);
    EXPECT_TRUE(Shows(Format("1/{0}", limit)));

    Tap(*savedArmies.at(0));
    EXPECT_TRUE(Shows(Format("{0}/{0}", limit)));
    Tap(*savedArmies.at(1));
    EXPECT_TRUE(Player().Army->ContainsChampion(champion));
}

TEST_F(BoardScreenTest, ADraggedChampionDoesNotJoinAFullArmy)
{
    constexpr int Holding = 1; // the finger that still drags a card when the battle starts
    const size_t armySize = Player().Army->Champions.size();
    ASSERT_TRUE(BoardOf(*this).Model().CanGoToBattle()) << "The prepared army is full.";

    WaitUntilAtRest();
    const Views::ChampionCardUiView& card = FindFreeCard();
    const auto tile = BoardOf(*this).ArmyPlacement().Positioner().GetAvailableTileForChampion(card.ChampionId());
    test.Press(test.CenterOf(card), Holding);
    test.Move(PointOfTile(*this, tile.value().BoardPositionX, tile.value().BoardPositionY), Holding);
    ASSERT_TRUE(BoardOf(*this).ArmyPlacement().Positioner().IsDraggingChampion());

    StartBattle(); // with another finger
    EXPECT_EQ(Player().Army->Champions.size(), armySize);
}

TEST_F(BoardScreenTest, ChampionsCanBeUpgradedAndPlacedFromTheirDetails)
{
    WaitForBoard();
    GiveMuchOfEachCurrency();
    const Views::ChampionCardUiView& card = FindFreeCard();
    const std::string champion = card.ChampionId();
    const int level = card.ChampionLevel();
    Tap(card);

    auto& details = WaitFor<Views::ChampionDetailsStateUiView>();
    Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(Logic::GetChampionLevel(Player(), champion), level + 1);

    Tap("Place on board");
    WaitForBoard();
    ASSERT_TRUE(Player().Army->ContainsChampion(champion));
    EXPECT_EQ(Player().Army->Champions.back()->Level, level + 1) << "The new champion is the last one in the army.";

    // The player upgrades the champion again while it stands on the board.
    Tap(Need(BoardOf(*this).ArmyPlacement().ChampionPanel().GetChampionCard(champion)));
    Tap(WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    PressBack();
    WaitForBoard();
    const auto& battle = *BoardOf(*this).SimulationController();
    const auto fighters = battle.GetPlayerChampions();
    const auto* fighter = *std::ranges::find(fighters, champion, &Simulation::ChampionComponent::Id);
    EXPECT_EQ(fighter->Level(), level + 2);
    WaitUntilAtRest();
    const auto& bars = Need(battle.ViewProvider().GetComponentView<Views::ChampionBattleUiView>(fighter));
    EXPECT_EQ(bars.property("championLevelText").value<Host::TextComponent*>()->Text(), std::to_string(level + 2));
    const auto& cardOnBoard = Need(BoardOf(*this).ArmyPlacement().ChampionPanel().GetChampionCard(champion));
    EXPECT_EQ(cardOnBoard.ChampionLevel(), level + 2);
}

TEST_F(BoardScreenTest, TheHeroCanBeUpgradedAndReplaced)
{
    const auto& board = WaitForBoard();
    ObtainAllHeroes();
    GiveMuchOfEachCurrency();
    const Ref<Data::ArmyData> army = Player().Army;
    const std::string previous = army->Hero->Id;
    const int level = Logic::GetHeroLevel(Player(), previous);
    army->Hero->HealthRatio = 0.5f; // The hero has lost half of its health in earlier battles.
    auto& panel = board.HubUiView().HeroDetailsUiView();
    const auto picture = [&] { return panel.property("heroImage").value<Host::ImageComponent*>()->Source(); };
    const QString previousPicture = picture();
    Tap(Need(panel.Find<Views::ButtonComponent>()));

    auto& details = WaitFor<Views::HeroDetailsStateUiView>();
    Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(army->Hero->Level, level + 1);

    Tap(FindNeighbourOfChosenHero());
    Tap("Choose");
    WaitForBoard();
    const std::string next = army->Hero->Id;
    EXPECT_NE(next, previous);
    EXPECT_EQ(army->Hero->Level, Logic::GetHeroLevel(Player(), next));
    EXPECT_EQ(army->Hero->HealthRatio, 0.5f) << "A new hero must not heal the army.";
    EXPECT_NE(picture(), previousPicture) << "The panel below the board shows the new hero.";
    EXPECT_EQ(HeroBesideTheBoard(/*isOpponent=*/false).Find<Views::Figure>()->Character().toStdString(), next);
    EXPECT_EQ(FindAll<Views::HeroWorldView>().size(), 2) << "The previous hero has left the board.";
    StartBattle();
}

TEST_F(BoardScreenTest, TheBoardShowsTheFiguresOfBothArmies)
{
    std::multiset<std::string> expected;
    for (const Data::ArmyData* army :
        {Player().Army.Get(), Player().CurrentTournament()->CurrentOpponent->Battles[0]->Army.Get()})
    {
        expected.insert(army->Hero->Id);
        for (const auto& champion : army->Champions)
            expected.insert(champion->Id);
    }
    std::multiset<std::string> shown;
    for (Views::HeroWorldView* hero : FindAll<Views::HeroWorldView>())
        shown.insert(Need(hero->Find<Views::Figure>()).Character().toStdString());
    for (Views::ChampionWorldViewBase* champion : FindAll<Views::ChampionWorldViewBase>())
        shown.insert(Need(champion->Find<Views::Figure>()).Character().toStdString());
    EXPECT_EQ(shown, expected);
}

TEST_F(BoardScreenTest, ATapOnAHeroBesideTheBoardShowsItsDetails)
{
    for (const bool isOpponent : {false, true})
    {
        WaitForBoard();
        WaitUntilAtRest();
        test.Tap(*HeroBesideTheBoard(isOpponent).Find<Views::Figure>());
        const auto& details = WaitFor<Views::HeroDetailsStateUiView>();
        EXPECT_EQ(details.property("isSingle").toBool(), isOpponent)
            << "The screen shows all heroes of the player, but only one hero of the opponent.";
        Tap(details.ExitButton());
    }
}

TEST_F(BoardScreenTest, ASynergyMarksItsChampionsWhileItsTooltipIsOpen)
{
    Present(Controllers::NewHomeState); // A prepared battle starts from the home screen.
    ShowPreparedBattle(*this, {.champions = {"EmpireBlademaster", "EmpireKnight", "EmpireRanger", "ForestPriest"}});
    const auto& screen = WaitForBoard();
    WaitUntilAtRest();
    // The first synergy is the Empire, because no other synergy has enough champions.
    const Views::SynergyUiView& empire = *std::ranges::min(ShownSynergies(), {}, &QQuickItem::x);

    Tap(empire);
    const auto& tooltip = WaitFor<Views::BoostTooltipUiView>();
    EXPECT_NEAR(test.CenterOf(*tooltip.property("arrow").value<QQuickItem*>()).x(), test.CenterOf(empire).x(), 2)
        << "The arrow points at the synergy.";
    EXPECT_EQ(tooltip.property("levelText").value<Host::TextComponent*>()->Text(), "Level 2")
        << "Three champions of the Empire are enough for the second level.";
    EXPECT_EQ(MarkedChampions(*this), (std::set<std::string>{"EmpireBlademaster", "EmpireKnight", "EmpireRanger"}));

    test.Tap(screen); // A tap anywhere closes the tooltip, but not the board.
    WaitUntilGone<Views::BoostTooltipUiView>();
    EXPECT_EQ(MarkedChampions(*this), std::set<std::string>());
    EXPECT_TRUE(Find<Views::TournamentStateUiView>());

    Tap(empire);
    WaitFor<Views::BoostTooltipUiView>();
    test.Resize({960, 1280}); // In a window of another size, the tooltip would point at nothing.
    WaitUntilGone<Views::BoostTooltipUiView>();
    EXPECT_EQ(MarkedChampions(*this), std::set<std::string>());
}

TEST_F(BoardScreenTest, SynergiesAndArtifactsOfTheOpponentAreExplained)
{
    const auto& screen = WaitForBoard();
    WaitUntilAtRest();
    const auto synergies = screen.OpponentSynergyPanelUiView().FindAll<Views::SynergyUiView>();
    const auto artifacts = screen.OpponentArtifactPanelUiView().FindAll<Views::ArtifactUiView>();
    const QQuickItem* const leftmost[] = {
        std::ranges::min(synergies, {}, &QQuickItem::x), std::ranges::min(artifacts, {}, &QQuickItem::x)};
    for (const QQuickItem* item : leftmost) // Other items may be outside of the visible part of their row.
    {
        Tap(*item);
        WaitFor<Views::BoostTooltipUiView>();
        PressBack();
        WaitUntilGone<Views::BoostTooltipUiView>();
    }
}

// While one finger drags a champion over the board, another finger taps the champion's synergy. Touch is locked while
// the tooltip of the synergy opens. Therefore the champion returns to its card.
TEST_F(BoardScreenTest, ATapOnASynergyEndsADrag)
{
    constexpr int OtherFinger = 1;
    WaitUntilAtRest();
    Tap("2"); // the second deck, which is empty
    WaitUntilAtRest();
    ASSERT_TRUE(ShownSynergies().empty());

    HoldChampionWithSynergy();
    const QPoint synergy = test.CenterOf(*ShownSynergies().front());
    test.Press(synergy, OtherFinger);
    test.Release(synergy, OtherFinger);
    Pass(2);

    EXPECT_TRUE(ShownSynergies().empty()) << "The synergy disappears with the dragged champion.";
    EXPECT_FALSE(Find<Views::TooltipUiView>());
    EXPECT_EQ(Screen(), "TournamentState");
}

// The army has three knights, but only two may fight.
class ClassLimitTest : public BoardScreenTest
{
protected:
    ClassLimitTest() { ApplyRule(New<Data::ClassOriginLimitData>("ClassLimit", "Knight", /*allowedChampions=*/2)); }

    // Opens the board again with this rule instead of the old rules.
    void ApplyRule(const Ref<Data::TournamentModifierData>& rule)
    {
        WaitForBoard();
        Player().CurrentTournament()->Parameters->Modifiers = {rule};
        Present(Controllers::NewTournamentResumeState);
        WaitUntilReady();
    }

    Views::TournamentModifierUiView& Sign() const { return Need(Find<Views::TournamentModifierUiView>()); }
    std::string TextOfSign() const { return Need(Sign().Find<Host::TextComponent>()).Text(); }
    std::string ShownStrength() const
    {
        return Find<Views::TournamentStateUiView>()->PlayerPowerLevel().Find<Host::TextComponent>()->Text();
    }
    auto CountFaintChampions() const
    {
        return std::ranges::count_if(FindAll<Views::ChampionWorldViewBase>(),
            [](const auto* champion) { return champion->parentItem()->opacity() < 1; });
    }
};

TEST_F(ClassLimitTest, ATapOnTheSignExplainsTheLimit)
{
    Tap(Sign());
    WaitFor<Views::TooltipUiView>();
    EXPECT_TRUE(Shows("Only 2 of these champions can fight."));
}

TEST_F(ClassLimitTest, AForbiddenClassHasAnotherSign)
{
    const auto isForbidden = [this]
    { return Need(Sign().property("forbiddenMark").value<Host::SceneObject*>()).IsActiveInHierarchy(); };
    EXPECT_FALSE(isForbidden()) << "Two knights may fight.";
    ApplyRule(New<Data::ClassOriginNotAllowedData>("ClassNotAllowed", "Knight"));
    EXPECT_TRUE(isForbidden());
    EXPECT_EQ(CountFaintChampions(), 3) << "None of the three knights may fight.";
}

TEST_F(ClassLimitTest, AKnightAboveTheLimitIsMarkedAndMustLeave)
{
    WaitUntilAtRest();
    EXPECT_EQ(TextOfSign(), "3/2") << "The army has three knights, but only two may fight.";
    EXPECT_EQ(CountFaintChampions(), 1);
    const std::string strength = ShownStrength();

    // While there are too many knights, each change of the army animates the sign.
    const auto& animation = Need(Sign().property("cellVisibleDirector").value<Host::Director*>());
    ASSERT_FALSE(animation.IsPlaying());
    BoardOf(*this).Model().ChampionPositioner->OnChampionNumberChanged.Raise({});
    EXPECT_TRUE(animation.IsPlaying());

    Tap("Battle"); // The faint knight leaves. The battle waits, because there is room for another champion.
    WaitUntil([this] { return TextOfSign() == "2/2"; }, "the knight to leave");
    WaitUntilAtRest();
    EXPECT_EQ(CountFaintChampions(), 0);
    EXPECT_EQ(ShownStrength(), strength) << "The faint knight did not count before.";
}

// A new screen may end the board's battle and create its own before the board closes.
TEST_F(BoardScreenTest, TheBoardSurvivesTheEarlyEndOfItsBattle)
{
    Context().SimulationDisposal.DisposeAll();
    Step(0.1);
    Present(Controllers::NewTournamentResumeState);
    WaitForBoard();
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

// Returns the analytics events about performance that wait to be sent.
std::vector<Ref<Plinthor::BigQueryEventData>> ReadPerformanceEvents(const PlayedGame& game)
{
    std::vector<Ref<Plinthor::BigQueryEventData>> events;
    std::istringstream waiting(game.test.platform.files->Read("Analytics/waiting.jsonl"));
    for (std::string json; std::getline(waiting, json);)
    {
        const auto event = ReadJson<Plinthor::BigQueryEventData>(json);
        if (event->GroupId == "performance")
            events.push_back(event);
    }
    return events;
}

TEST(Analytics, ReportsThePerformanceOfEachScreen)
{
    PlayedGame game;
    game.Server().Feature<LocalServer::ConfigurationRoutes>().remoteConfiguration =
        R"({"activeEventGroups": ["performance"]})";
    game.WaitForHome();
    game.PressBack();
    game.WaitFor<Views::MessageBoxStateUiView>();

    const auto events = ReadPerformanceEvents(game);
    std::vector<std::string> idsAndScreens;
    for (const auto& event : events)
        idsAndScreens.push_back(event->EventId + " " + event->P1.value_or(""));
    ASSERT_EQ(idsAndScreens,
        (std::vector<std::string>{
            "device-info ",
            "app-loading-time HomeState",
            "performance-test ",
            "transition HomeState",
            "state HomeState",
            "transition MessageBoxState",
        }));
    EXPECT_NE(events[1]->Data.value_or("").find(R"("medium")"), std::string::npos)
        << "The loading time is reported with the graphics quality.";
}

Ref<Simulation::ReplayStorage::Replay> StoreBattle(const PlayedGame& game)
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
}

TEST(StoredBattles, StartAgainUnchangedAndWithoutATap)
{
    std::optional<PlayedGame> game{std::in_place};
    ShowPreparedBattle(*game);
    game->StartBattle();
    const auto replay = StoreBattle(*game);
    game.reset();

    // The battle also starts for a new player without a hero, and with news popups.
    game.emplace(Host::Testing::MemoryFiles(), PlayOptions{.replay = replay, .playsPrologue = true, .hasPopups = true});
    game->WaitForBattle();
    EXPECT_EQ(Simulation::ReplayStorage::ToJson(*StoreBattle(*game)), Simulation::ReplayStorage::ToJson(*replay));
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
