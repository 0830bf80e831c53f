#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArmyDeckController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArtifactAndSynergyTileHighlighter.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"
#include "Tovrask.Bravadon.Controllers/Synergies/SynergyPanelController.h"
#include "Tovrask.Bravadon.Controllers/Testing/BattleOnStage.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Armies/IArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/BezierLineComponent.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Views::TileColorType;

// All champions of the game.
struct Collection : Logic::IChampionPanelModel
{
    explicit Collection(const Config::ChampionsCatalog& champions) : champions(champions)
    {
        ReloadAndReorderChampionsList();
    }

    const Config::ChampionsCatalog& champions;
    std::set<std::string, std::less<>> exhausted;

    void SetChampionInteractedWithDate(const std::string&) override {}
    void UpdateChampionsInsidePanel() override {}
    void ReloadAndReorderChampionsList() override
    {
        PanelChampions.clear();
        for (const Config::ChampionCatalogEntry* entry : FilteredChampions.value_or(champions.GetAllEntries()))
            PanelChampions.push_back({.CatalogEntry = entry, .Level = 3});
    }
    bool IsChampionOnArmy(std::string_view) const override { return true; }
    bool IsChampionObtained(std::string_view) const override { return true; }
    bool IsChampionFavorite(std::string_view) const override { return false; }
    bool CanPositionChampion(std::string_view id) const override { return !exhausted.contains(id); }
    std::vector<Data::ChampionPanelData> GetFilteredCollection() override { return PanelChampions; }
};

constexpr int ArmySizeLimit = 3;

struct Limit : Logic::IArmySizeLimitModel
{
    int GetArmySizeLimit() const override { return ArmySizeLimit; }
};

struct Tile
{
    int x;
    int y;
};

using Events = std::vector<std::string>;

// A player with two champions on the board and room for a third one. The cards of all champions are in the panel.
struct ArmySetupTest : testing::Test, BattleOnStage
{
    static constexpr Tile KnightTile{1, 3};
    static constexpr Tile BlademasterTile{2, 3};
    static constexpr Tile FreeTile{3, 1};
    static constexpr Tile OtherFreeTile{5, 1};
    static constexpr Tile EnemyBlademasterTile{1, 6};
    static constexpr Tile TileInEnemyHalf{4, 8};

    const Ref<Data::ArmyData> army =
        Logic::Testing::MakeArmy("EmpireHero", {"EmpireKnight", "EmpireBlademaster"}, false);
    const Ref<Data::ArmyData> enemy =
        Logic::Testing::MakeArmy("UndeadHero", {"UndeadBlademaster", "UndeadRanger", "ShadowPriest"}, true);
    const std::shared_ptr<SimulationController> battle = MakeBattle(*army, *enemy);
    Views::BoardWorldView& board = *battle->ViewSystemData().BoardView;
    const Limit limit;
    const std::unique_ptr<Logic::IChampionPositioner> positioner =
        Logic::ChampionPositionerFactory::GetChampionPositioner(army, limit, {});
    const Ref<Data::PlayerUserData> player = New<Data::PlayerUserData>();
    Logic::UserContext user;
    const Logic::OnboardingContext onboarding{user, catalogs};
    Views::ChampionPanelUiView& view = Create<Views::ChampionPanelUiView>(AssetReference("views/Armies/ChampionPanel"));
    ChampionPanelController panel{std::make_unique<Collection>(*catalogs.ChampionsCatalog),
        std::make_unique<Logic::ChampionPositionerModel>(army, enemy, catalogs, *positioner, onboarding), view,
        {loaders, board, *battle, pool}};
    Events events; // the champions that the army gets or loses: "added EmpireKnight", "removed EmpireKnight"

    ArmySetupTest()
    {
        player->Army = army;
        player->Onboarding = New<Data::OnboardingData>();
        player->Onboarding->DoneOnboardingSteps.Add("onboarding_synergies");
        user.SetCurrentPlayer(player);

        // Shows the army's changes on the board, as the screen that owns the board does.
        positioner->OnChampionAdded.Add(
            [this](const Logic::ChampionPlacedEventArgs& placed)
            {
                events.push_back("added " + placed.Champion->Id);
                battle->CreatePlayerChampion(*placed.Champion);
            });
        positioner->OnChampionRemoved.Add(
            [this](const Logic::ChampionRemovedEventArgs& removed)
            {
                events.push_back("removed " + removed.Champion->Id);
                battle->DestroyChampion(*removed.Champion);
            });
        battle->SetChampionRotationProvider(panel.PositionerController());
        panel.Update();
        test.Step(10);
    }

    QPoint PointOf(Tile tile) const
    {
        const Host::Vector3 point = board.GetTileScreenPosition(*board.GetTile(tile.x, tile.y));
        return test.stage.Screen().ToWindow({point.x, point.y}).toPoint();
    }

    QPoint CardOf(const char* championId) const { return test.CenterOf(*panel.GetChampionCard(championId)); }

    static constexpr double FarFromTheKnightsCard = 1500; // a position of the panel
    static constexpr int FramesToScroll = 20;

    // Drags without releasing the finger.
    void DragTo(QPoint from, QPoint to)
    {
        test.Press(from);
        for (int i = 1; i <= 10; ++i)
        {
            test.Move(from + (to - from) * i / 10);
            test.Step();
        }
    }

    // Scrolls the panel away from the knight's card. Then drags the knight over the board until the panel has scrolled
    // by itself.
    void DragKnightWhoseCardIsFarAway()
    {
        view.Scroller().SetPosition(FarFromTheKnightsCard);
        test.Step();
        ASSERT_FALSE(panel.GetChampionCard("EmpireKnight")) << "The card is not on the screen.";
        DragTo(PointOf(KnightTile), PointOf(FreeTile));
        test.Step(FramesToScroll);
    }

    // Drags, releases the finger and returns the events.
    Events Drop(QPoint from, QPoint to)
    {
        events.clear();
        DragTo(from, to);
        test.Release(to);
        test.Step(2);
        return events;
    }

    Events Tap(QPoint point, int times = 1)
    {
        events.clear();
        for (int i = 0; i < times; ++i)
        {
            test.Press(point);
            test.Release(point);
            test.Step(5);
        }
        test.Step(30); // A single tap is handled only when the time for a second tap is over.
        return events;
    }

    Events DoubleTap(QPoint point) { return Tap(point, 2); }

    bool IsLanding(const Simulation::ChampionComponent& champion) const
    {
        const auto& figure = Need(battle->ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(&champion));
        return figure.RagdollFxPlayer().property("landDirector").value<Host::Director*>()->IsPlaying();
    }

    TileColorType ColorOf(Tile tile) const { return board.GetTile(tile.x, tile.y)->ColorType(); }
    auto CountMarkedTiles() const
    {
        return std::ranges::count_if(board.FindAll<Views::TileWorldView>(),
            [](const Views::TileWorldView* tile) { return tile->ColorType() != TileColorType::Normal; });
    }
    std::string ChampionAt(Tile tile) const
    {
        const auto champion = army->GetChampionAtTile(tile.x, tile.y);
        return champion ? champion->Id : "";
    }
    Data::ChampionPanelViewData LookOf(const char* championId) const
    {
        return panel.GetChampionCard(championId)->ViewData();
    }
};

TEST_F(ArmySetupTest, DraggedCardBecomesAFigureAndPlacesItsChampion)
{
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));
    const auto* figure = view.Find<Views::ChampionWorldViewBase>();
    ASSERT_TRUE(figure);
    EXPECT_TRUE(figure->IsActiveInHierarchy());
    EXPECT_NEAR(figure->Position().x, FreeTile.x + 0.5, 0.3) << "The figure follows the finger.";
    EXPECT_FALSE(LookOf("EmpireRanger").ForegroundVisible) << "The card is not visible at the same time.";

    test.Release(PointOf(FreeTile));
    test.Step(2);
    EXPECT_EQ(events, Events{"added EmpireRanger"});
    EXPECT_EQ(battle->GetPlayerChampions().size(), 3u) << "Two champions were on the board before.";
    for (const Simulation::ChampionComponent* champion : battle->GetPlayerChampions())
        EXPECT_EQ(IsLanding(*champion), champion->Id == "EmpireRanger")
            << champion->Id << ": Only the new champion lands.";
    EXPECT_FALSE(view.Find<Views::ChampionWorldViewBase>()) << "The board shows the champion now.";
    EXPECT_FALSE(LookOf("EmpireRanger").DragEnabled) << "The champion is on the board already.";
}

TEST_F(ArmySetupTest, DraggedChampionShowsItsRangeAndItsAllies)
{
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Position);
    EXPECT_EQ(ColorOf({FreeTile.x, FreeTile.y + 1}), TileColorType::Range);
    const auto lines = view.FindAll<Views::BezierLineComponent>();
    EXPECT_EQ(lines.size(), 2u)
        << "Lines lead to EmpireKnight and EmpireBlademaster, because they have the same origin.";
    for (const Views::BezierLineComponent* line : lines)
        EXPECT_FALSE(line->Points().empty()) << "A line without points is invisible.";

    test.Release(PointOf(FreeTile));
    test.Step(2);
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Normal);
    EXPECT_TRUE(view.FindAll<Views::BezierLineComponent>().empty()) << "The lines disappear after the drag.";
}

TEST_F(ArmySetupTest, TileIsMarkedIfTheArmyBecomesTooLarge)
{
    Drop(CardOf("EmpireRanger"), PointOf(FreeTile));
    ASSERT_EQ(army->Champions.size(), ArmySizeLimit);

    DragTo(CardOf("UndeadRanger"), PointOf(FreeTile));
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Position) << "The champion would replace another one.";
    test.Move(PointOf(OtherFreeTile));
    EXPECT_EQ(ColorOf(OtherFreeTile), TileColorType::Error);

    test.Release(PointOf(OtherFreeTile));
    test.Step(2);
    EXPECT_EQ(events, (Events{"added EmpireRanger", "added UndeadRanger"}))
        << "The champion can be placed, but its tile stays marked.";
    EXPECT_EQ(ColorOf(OtherFreeTile), TileColorType::Error);
}

// Some players move the champion's feet to the new tile, others move the finger there. Therefore, the champion goes to
// the tile that is nearest to the point half-way between the feet and the finger.
TEST_F(ArmySetupTest, ChampionCanBeDraggedByItsChest)
{
    const QPoint chest = (PointOf({1, 4}) - PointOf({1, 3})) * 0.6; // 0.6 tiles above the feet, which are on the tile
    Drop(PointOf(KnightTile) + chest, PointOf(FreeTile) + chest);
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireKnight") << "The feet were moved to this tile.";
    Drop(PointOf(FreeTile) + chest, PointOf(KnightTile));
    EXPECT_EQ(ChampionAt(KnightTile), "EmpireKnight") << "The finger was moved to this tile.";
}

TEST_F(ArmySetupTest, ChampionsMoveAndSwapTheirTiles)
{
    EXPECT_EQ(Drop(PointOf(KnightTile), PointOf(FreeTile)), (Events{"removed EmpireKnight", "added EmpireKnight"}));
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireKnight");

    Drop(PointOf(FreeTile), PointOf(BlademasterTile));
    EXPECT_EQ(ChampionAt(BlademasterTile), "EmpireKnight");
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireBlademaster");

    EXPECT_EQ(Drop(PointOf(EnemyBlademasterTile), PointOf(OtherFreeTile)), Events{}) << "Enemies cannot be moved.";
}

TEST_F(ArmySetupTest, ChampionsCanBeReplacedAndRemoved)
{
    EXPECT_EQ(
        Drop(CardOf("EmpireRanger"), PointOf(KnightTile)), (Events{"removed EmpireKnight", "added EmpireRanger"}));
    EXPECT_EQ(Drop(PointOf(KnightTile), CardOf("UndeadRanger")), Events{"removed EmpireRanger"})
        << "A champion that is dropped on the panel leaves the army.";
    EXPECT_EQ(Drop(PointOf(BlademasterTile), PointOf(TileInEnemyHalf)), Events{"removed EmpireBlademaster"})
        << "A champion cannot be placed on the enemy's half.";
}

TEST_F(ArmySetupTest, ASecondFingerDoesNotDisturbTheFirst)
{
    constexpr int SecondFinger = 1;
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));

    // The second finger moves another card to the board, but this has no effect.
    const QPoint otherCard = CardOf("UndeadRanger");
    test.Press(otherCard, SecondFinger);
    test.Move(otherCard - QPoint(0, 40), SecondFinger);
    test.Move(PointOf(OtherFreeTile), SecondFinger);
    test.Release(PointOf(OtherFreeTile), SecondFinger);
    EXPECT_TRUE(panel.PositionerController()->IsDraggingChampion());

    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, Events{"added EmpireRanger"});
}

TEST_F(ArmySetupTest, DoubleTapPlacesOrRemovesAChampion)
{
    panel.OnChampionSingleClicked.Add([this] { events.push_back("single tap"); }); // must not happen
    EXPECT_EQ(DoubleTap(CardOf("EmpireRanger")), Events{"added EmpireRanger"});
    EXPECT_EQ(DoubleTap(CardOf("EmpireRanger")), Events{"removed EmpireRanger"});
    EXPECT_EQ(DoubleTap(PointOf(KnightTile)), Events{"removed EmpireKnight"});

    ASSERT_EQ(DoubleTap(CardOf("UndeadBlademaster")), Events{"added UndeadBlademaster"});
    EXPECT_EQ(DoubleTap(PointOf(EnemyBlademasterTile)), Events{})
        << "The player's own champion of the same kind must not leave the army.";
    EXPECT_EQ(DoubleTap(PointOf(OtherFreeTile)), Events{});
}

TEST_F(ArmySetupTest, SingleTapSelectsAChampion)
{
    panel.OnChampionSingleClicked.Add([this](const std::string& id, std::optional<int>, bool isEnemy)
        { events.push_back((isEnemy ? "selected enemy " : "selected ") + id); });
    EXPECT_EQ(Tap(CardOf("EmpireRanger")), Events{"selected EmpireRanger"});
    EXPECT_EQ(Tap(PointOf(EnemyBlademasterTile)), Events{"selected enemy UndeadBlademaster"});
    EXPECT_EQ(Tap(PointOf(OtherFreeTile)), Events{});
}

TEST_F(ArmySetupTest, AnExhaustedChampionCanOnlyLeaveTheBoard)
{
    static_cast<Collection&>(panel.Model()).exhausted = {"EmpireKnight"};
    EXPECT_EQ(DoubleTap(CardOf("EmpireKnight")), Events{"removed EmpireKnight"});
    EXPECT_EQ(DoubleTap(CardOf("EmpireKnight")), Events{}) << "The champion cannot return.";
    const auto boardMark = panel.GetChampionCard("EmpireKnight")->property("boardMark");
    EXPECT_FALSE(boardMark.value<Host::SceneObject*>()->IsActive()) << "The card marks only champions on the board.";
}

TEST_F(ArmySetupTest, PanelScrollsToTheCardOfADraggedChampion)
{
    DragKnightWhoseCardIsFarAway();
    ASSERT_TRUE(panel.GetChampionCard("EmpireKnight")) << "The card is on the screen now.";
    EXPECT_FALSE(LookOf("EmpireKnight").ForegroundVisible) << "The champion is a figure on the board.";
}

TEST_F(ArmySetupTest, AFigureOverThePanelBecomesACardAgain)
{
    DragKnightWhoseCardIsFarAway();
    ASSERT_TRUE(panel.GetChampionCard("EmpireKnight"));
    EXPECT_FALSE(LookOf("EmpireKnight").ForegroundVisible);
    const QPoint panelPoint = CardOf("EmpireKnight");
    test.Move(panelPoint);
    EXPECT_TRUE(LookOf("EmpireKnight").ForegroundVisible);
    test.Release(panelPoint);
    EXPECT_EQ(events, Events{"removed EmpireKnight"}) << "The champion has left the army.";
}

TEST_F(ArmySetupTest, PanelScrollsBackIfTheChampionStaysOnTheBoard)
{
    DragKnightWhoseCardIsFarAway();
    EXPECT_LT(view.Scroller().Position(), FarFromTheKnightsCard - 500)
        << "The panel has scrolled to the champion's card.";

    test.Release(PointOf(FreeTile));
    test.Step(FramesToScroll);
    EXPECT_NEAR(view.Scroller().Position(), FarFromTheKnightsCard, 1);
}

TEST_F(ArmySetupTest, DraggedCardFollowsTheFingerAfterThePanelHasScrolled)
{
    const QPoint panelPoint = CardOf("EmpireKnight");
    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    view.Scroller().SetPosition(FarFromTheKnightsCard); // Another finger scrolls the panel.
    test.Step();

    // Over the panel, the figure becomes a card again, and the panel scrolls back to the place of this card.
    test.Move(panelPoint);
    test.Step(FramesToScroll);
    test.Move(panelPoint + QPoint(5, 0));
    const auto* card = panel.GetChampionCard("EmpireKnight");
    ASSERT_TRUE(card);
    EXPECT_FALSE(card->isAncestorOf(card->property("draggableImage").value<Host::SceneObject*>()))
        << "The picture follows the finger and is not in the card.";
}

TEST_F(ArmySetupTest, SidewaysSwipeScrollsThePanel)
{
    const QPoint card = CardOf("UndeadRanger");
    const QPoint swipe(-300, -20);
    EXPECT_EQ(Drop(card, card + swipe), Events{}) << "The swipe does not drag the champion to the board.";
    EXPECT_GT(view.Scroller().Position(), 200) << "The panel moves with the finger.";
}

TEST_F(ArmySetupTest, DragEndsWhenTheGameLosesTheFocus)
{
    test.platform.events.SetFocus(true);
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(panel.PositionerController()->IsDraggingChampion());
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Normal);

    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, Events{}) << "The champion is not placed.";
    EXPECT_TRUE(LookOf("EmpireRanger").ForegroundVisible) << "The champion is a card again.";
}

TEST_F(ArmySetupTest, EndDragReturnsOrRemovesTheChampion)
{
    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    ASSERT_TRUE(panel.PositionerController()->IsDraggingChampion());
    panel.PositionerController()->EndDrag(/*returnsChampion=*/true);
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, Events{}) << "The champion is still on its tile.";

    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    ASSERT_TRUE(panel.PositionerController()->IsDraggingChampion());
    panel.PositionerController()->EndDrag(/*returnsChampion=*/false);
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, Events{"removed EmpireKnight"});
}

TEST_F(ArmySetupTest, FilterShowsOneOriginOrClass)
{
    const Config::ChampionsCatalog& champions = *catalogs.ChampionsCatalog;
    const Config::OriginsCatalogEntry& ice = *catalogs.OriginsCatalog->GetEntry("Ice");
    const Config::ClassCatalogEntry& ranger = *catalogs.ClassesCatalog->GetEntry("Ranger");
    Views::ChampionFilterUiView& drawer = view.Filter();
    ChampionFilterController filter(drawer, panel, catalogs);
    const auto tapFilter = [&](const auto& originOrClass)
    { drawer.OnCellClicked.Raise(Need(originOrClass.SynergyBase()).Guid); };
    const auto countMarkedFilters = [&]
    {
        return std::ranges::count_if(drawer.FindAll<Views::ChampionFilterCellUiView>(), [](const auto* cell)
            { return cell->property("selectedBackground").template value<Host::SceneObject*>()->IsActive(); });
    };
    filter.SetFiltersOpen(true);
    EXPECT_TRUE(drawer.FiltersOpen());

    tapFilter(ice);
    EXPECT_EQ(countMarkedFilters(), 1);
    EXPECT_TRUE(drawer.property("isFiltering").toBool()) << "The filter button shows that a filter is active.";
    EXPECT_EQ(panel.Champions().size(), champions.GetAllByOrigin(&ice).size());
    for (const Data::ChampionPanelData& champion : panel.Champions())
        EXPECT_EQ(champion.CatalogEntry->origin, &ice) << champion.CatalogEntry->id;
    tapFilter(ranger);
    EXPECT_EQ(panel.Champions().size(), champions.GetAllByClass(&ranger).size())
        << "The second filter replaces the first one.";
    EXPECT_EQ(countMarkedFilters(), 1);
    for (const Data::ChampionPanelData& champion : panel.Champions())
        EXPECT_EQ(champion.CatalogEntry->championClass, &ranger) << champion.CatalogEntry->id;
    tapFilter(ranger);
    EXPECT_EQ(panel.Champions().size(), champions.entries.size()) << "The second tap turns the filter off.";
    EXPECT_EQ(countMarkedFilters(), 0);
}

TEST_F(ArmySetupTest, ShowingAHiddenChampionRemovesTheFilters)
{
    const Config::IChampionSynergyEntry* const originAndClass[] = {
        catalogs.OriginsCatalog->GetEntry("Ice"), catalogs.ClassesCatalog->GetEntry("Ranger")};
    ChampionFilterController filter(view.Filter(), panel, catalogs);
    for (const Config::IChampionSynergyEntry* originOrClass : originAndClass)
    {
        view.Filter().OnFavoritesButtonClicked().Raise();
        view.Filter().OnCellClicked.Raise(Need(originOrClass->SynergyBase()).Guid);
        EXPECT_TRUE(panel.Champions().empty()) << "The player has no favorites.";

        filter.ShowChampion("IceKnight");
        EXPECT_EQ(panel.Champions().size(), catalogs.ChampionsCatalog->entries.size())
            << "The panel still hides champions after the filter " << originOrClass->id;
    }
}

TEST_F(ArmySetupTest, DeckButtonPlacesTheArmyOfAnAvailableDeck)
{
    constexpr int FirstDeck = 0;
    constexpr int EmptyDeck = 1;
    constexpr int PremiumDeck = 3;
    auto& buttons = Create<Views::ArmyDeckUiView>(AssetReference("views/Armies/ArmyDecks"));
    const auto repository = New<Data::ArmyDecksData>();
    repository->ArmyDecks[repository->SelectedId] = New<Data::ArmyDeckData>();
    player->ArmyDecksRepository = repository;
    player->ArmyDecks()->Decks.Add(New<Data::ArmyData>());
    Logic::ArmyDeckModel model(player, catalogs, ArenaId);
    model.SaveDeck(); // The first deck contains the two champions on the board.
    ArmyDeckController decks(buttons, *battle, model);
    const std::vector<Views::ArmyDeckCellUiView*> cells = buttons.FindAll<Views::ArmyDeckCellUiView>();
    const auto isHighlighted = [&](int deck) { return cells.at(deck)->property("isInUse").toBool(); };
    test.LayOut(); // places the buttons below each other

    test.Tap(*cells.at(EmptyDeck));
    EXPECT_EQ(battle->GetPlayerChampions().size(), 0u);
    EXPECT_TRUE(isHighlighted(EmptyDeck));
    EXPECT_FALSE(isHighlighted(FirstDeck));
    test.Tap(*cells.at(FirstDeck));
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u);
    EXPECT_TRUE(isHighlighted(FirstDeck));

    player->BattlePass = New<Data::BattlePassData>(); // not the premium version, which the fourth deck needs
    test.Tap(*cells.at(PremiumDeck));
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u) << "The army on the board stays.";
    EXPECT_EQ(model.GetCurrentlyActiveDeckIndex(), FirstDeck);
    const auto* tooltip = cells[PremiumDeck]->property("lockedTooltipTimeline").value<Host::Director*>();
    EXPECT_TRUE(tooltip->IsPlaying()) << "The tooltip says why the deck is locked.";
}

TEST_F(ArmySetupTest, AnArtifactMarksTheTilesThatItAffects)
{
    struct Case
    {
        const char* artifact;
        const char* effect;
        int markedTiles;
        Tile example;
    };
    const Case cases[] = {
        {"Bulwark", "strengthens the player's two champions", 2, BlademasterTile},
        {"OathRing", "strengthens only knights", 1, KnightTile},
        {"FrostBell", "freezes the enemy's last two rows, which have seven tiles each", 14, {0, 8}},
    };
    const ArtifactAndSynergyTileHighlighter highlighter(*battle, loaders, catalogs);
    for (const auto& [artifact, effect, markedTiles, example] : cases)
    {
        SCOPED_TRACE(std::string(artifact) + " " + effect);
        const auto& view =
            loaders.Load<Config::ArtifactViewConfig>(AssetReference(std::string("artifactViews/") + artifact));
        highlighter.HighlightTilesAffectedByArtifact(artifact, view, Simulation::TileSide::Bottom);
        EXPECT_EQ(CountMarkedTiles(), markedTiles);
        EXPECT_NE(ColorOf(example), TileColorType::Normal);
        highlighter.ResetAllTileColors();
    }
    EXPECT_EQ(CountMarkedTiles(), 0);
}

struct ArmySynergiesTest : ArmySetupTest
{
    using Synergies = std::vector<std::string>;

    ArmySynergiesTest()
    {
        ChampionPositionerController& dragging = *panel.PositionerController();
        dragging.OnDragStarted.Add([this](const ChampionDragEventArgs& drag) { synergies.OnDragStateChange(drag); });
        dragging.OnDragEnded.Add([this](const ChampionDragEventArgs& drag) { synergies.OnDragStateChange(drag); });
        positioner->OnChampionAdded.Add(
            [this](const Logic::ChampionPlacedEventArgs& placed) { synergies.OnPlaceChampion(placed); });
        positioner->OnChampionRemoved.Add([this] { synergies.OnRemoveChampion(); });
        synergies.OnSpawnArmy();
    }

    // Returns the synergies from the top of the panel to its end, with the number of their champions: "Empire 2".
    Synergies ShownSynergies() const
    {
        std::map<int, std::string> synergyByPlace;
        for (const Views::SynergyViewData& synergy : list.GetShownSynergies())
        {
            const std::string& id = synergy.SynergyData.Id;
            const bool wouldGrow = list.GetSynergyView(id).IsInPotentialState();
            synergyByPlace[list.GetPositionInPanel(id)] =
                id + " " + std::to_string(synergy.SynergyData.Count) + (wouldGrow ? " (would grow)" : "");
        }
        Synergies shown;
        for (const auto& [place, synergy] : synergyByPlace)
            shown.push_back(synergy);
        return shown;
    }

    Views::SynergyPanelUiView& list = Create<Views::SynergyPanelUiView>(AssetReference("views/Synergies/SynergyPanel"));
    SynergyPanelController synergyPanel{list, loaders, *catalogs.SynergiesCatalog};
    Logic::SynergyProvider provider{*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog};
    PlayerSynergyController synergies{*battle, *catalogs.ChampionsCatalog, provider, army, synergyPanel};
};

TEST_F(ArmySynergiesTest, DraggedChampionMarksTheSynergiesThatWouldGrow)
{
    const Synergies before = {"Empire 2", "Blademaster 1", "Knight 1"}; // of EmpireKnight and EmpireBlademaster
    EXPECT_EQ(ShownSynergies(), before);

    DragTo(CardOf("UndeadRanger"), PointOf(FreeTile));
    EXPECT_EQ(ShownSynergies(),
        (Synergies{"Undead 1 (would grow)", "Ranger 1 (would grow)", "Empire 2", "Blademaster 1", "Knight 1"}));
    test.Release(CardOf("UndeadRanger"));
    EXPECT_EQ(ShownSynergies(), before) << "The champion has returned to the panel.";
}

TEST_F(ArmySynergiesTest, PlacedChampionAddsItsSynergies)
{
    Drop(CardOf("EmpireRanger"), PointOf(FreeTile));
    test.Step(80); // Until its animation ends, a growing synergy is first in the panel.
    EXPECT_EQ(ShownSynergies(), (Synergies{"Empire 3", "Ranger 1", "Blademaster 1", "Knight 1"}));
    const Simulation::SynergyData& strongest = army->Synergies.List.back(); // The army's list has the opposite order.
    EXPECT_EQ(strongest.Id, "Empire");
    EXPECT_TRUE(strongest.IsActive()) << "Two champions of the empire are enough.";
}

TEST_F(ArmySynergiesTest, AGrowingSynergyIsFirstUntilItsAnimationEnds)
{
    Drop(CardOf("UndeadRanger"), PointOf(FreeTile));
    test.Step();
    EXPECT_EQ(ShownSynergies().front(), "Undead 1") << "The new champion has added this synergy.";
    test.Step(80); // until the animation ends
    EXPECT_EQ(ShownSynergies().front(), "Empire 2") << "This synergy is the strongest.";
}

struct ArtifactPanelTest : testing::Test, BattleOnStage
{
    Views::ArtifactsPanelUiView& list =
        Create<Views::ArtifactsPanelUiView>(AssetReference("views/Artifacts/ArtifactsPanel"));
    ArtifactPanelController panel{list, loaders, *catalogs.ArtifactsCatalog};
};

TEST_F(ArtifactPanelTest, CursesAndHighTiersComeFirst)
{
    // The tier is the number of copies.
    panel.Update({New<Data::ArtifactData>("Banner", 1), New<Data::ArtifactData>("Bulwark", 2),
        New<Data::ArtifactData>("EmberHorn", 1)});
    EXPECT_EQ(list.GetPositionInPanel("EmberHorn"), 1) << "Only this artifact is a curse.";
    EXPECT_EQ(list.GetPositionInPanel("Bulwark"), 2);
    EXPECT_EQ(list.GetPositionInPanel("Banner"), 3);

    panel.Update({New<Data::ArtifactData>("Banner", 3), New<Data::ArtifactData>("Bulwark", 2)});
    EXPECT_EQ(list.GetPositionInPanel("Banner"), 1);
    EXPECT_EQ(list.GetPositionInPanel("Bulwark"), 2);
    EXPECT_EQ(list.GetNumberOfUiViews(), 2u) << "The curse has disappeared.";
}

}

}
