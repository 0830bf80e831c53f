#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArmyDeckController.h"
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

struct Limit : Logic::IArmySizeLimitModel
{
    int GetArmySizeLimit() const override { return 3; }
};

struct Tile
{
    int x;
    int y;
};

// A player with two champions on the board and room for a third one. The cards of all champions are in the panel.
struct ArmySetupTest : testing::Test, BattleOnStage
{
    static constexpr Tile KnightTile{1, 3};
    static constexpr Tile BlademasterTile{2, 3};
    static constexpr Tile FreeTile{3, 1};
    static constexpr Tile OtherFreeTile{5, 1};
    static constexpr Tile EnemyTile{1, 6};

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
    std::string events; // "+EmpireKnight " if the army gets this champion, "-EmpireKnight " if it loses the champion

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
                events += "+" + placed.Champion->Id + " ";
                battle->CreatePlayerChampion(*placed.Champion);
            });
        positioner->OnChampionRemoved.Add(
            [this](const Logic::ChampionRemovedEventArgs& removed)
            {
                events += "-" + removed.Champion->Id + " ";
                battle->DestroyChampion(*removed.Champion);
            });
        panel.Update();
        test.Step(10);
    }

    QPoint PointOf(Tile tile) const
    {
        const Host::Vector3 point = board.GetTileScreenPosition(*board.GetTile(tile.x, tile.y));
        return test.stage.Screen().ToWindow({point.x, point.y}).toPoint();
    }

    QPoint CardOf(const char* championId) const { return test.CenterOf(*panel.GetChampionCard(championId)); }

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

    // Drags, releases the finger and returns the events.
    std::string Drop(QPoint from, QPoint to)
    {
        events.clear();
        DragTo(from, to);
        test.Release(to);
        test.Step(2);
        return events;
    }

    std::string Tap(QPoint point, int times = 1)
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

    std::string DoubleTap(QPoint point) { return Tap(point, 2); }

    TileColorType ColorOf(Tile tile) const { return board.GetTile(tile.x, tile.y)->ColorType(); }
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
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Position);
    EXPECT_EQ(ColorOf({FreeTile.x, FreeTile.y + 1}), TileColorType::Range);
    EXPECT_EQ(view.FindAll<Views::BezierLineComponent>().size(), 2u)
        << "Lines lead to both champions of the same origin.";

    test.Release(PointOf(FreeTile));
    test.Step(2);
    EXPECT_EQ(events, "+EmpireRanger ");
    EXPECT_EQ(battle->GetPlayerChampions().size(), 3u);
    EXPECT_FALSE(view.Find<Views::ChampionWorldViewBase>()) << "The board shows the champion now.";
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Normal);
    EXPECT_FALSE(LookOf("EmpireRanger").DragEnabled);
}

TEST_F(ArmySetupTest, TileIsMarkedIfTheArmyBecomesTooLarge)
{
    Drop(CardOf("EmpireRanger"), PointOf(FreeTile)); // The army is complete now.
    DragTo(CardOf("UndeadRanger"), PointOf(FreeTile));
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Position) << "The champion would replace another one.";
    test.Move(PointOf(OtherFreeTile));
    EXPECT_EQ(ColorOf(OtherFreeTile), TileColorType::Error);

    test.Release(PointOf(OtherFreeTile));
    test.Step(2);
    EXPECT_EQ(events, "+EmpireRanger +UndeadRanger ") << "The champion can be placed, but its tile stays marked.";
    EXPECT_EQ(ColorOf(OtherFreeTile), TileColorType::Error);
}

TEST_F(ArmySetupTest, ChampionCanBeDraggedByItsChest)
{
    const QPoint chest = (PointOf({1, 4}) - PointOf({1, 3})) * 0.6; // above the feet, which are on the tile
    Drop(PointOf(KnightTile) + chest, PointOf(FreeTile) + chest);
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireKnight") << "The champion moves as far as the finger.";
    Drop(PointOf(FreeTile) + chest, PointOf(KnightTile));
    EXPECT_EQ(ChampionAt(KnightTile), "EmpireKnight") << "The champion moves to the tile under the finger.";
}

TEST_F(ArmySetupTest, ChampionsMoveAndSwapTheirTiles)
{
    EXPECT_EQ(Drop(PointOf(KnightTile), PointOf(FreeTile)), "-EmpireKnight +EmpireKnight ");
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireKnight");

    Drop(PointOf(FreeTile), PointOf(BlademasterTile));
    EXPECT_EQ(ChampionAt(BlademasterTile), "EmpireKnight");
    EXPECT_EQ(ChampionAt(FreeTile), "EmpireBlademaster");

    EXPECT_EQ(Drop(PointOf(EnemyTile), PointOf(OtherFreeTile)), "") << "Enemies cannot be moved.";
}

TEST_F(ArmySetupTest, ChampionsCanBeReplacedAndRemoved)
{
    EXPECT_EQ(Drop(CardOf("EmpireRanger"), PointOf(KnightTile)), "-EmpireKnight +EmpireRanger ");
    EXPECT_EQ(Drop(PointOf(KnightTile), CardOf("UndeadRanger")), "-EmpireRanger ") << "back to the panel";
    EXPECT_EQ(Drop(PointOf(BlademasterTile), PointOf({4, 8})), "-EmpireBlademaster ")
        << "A champion cannot be placed on the enemy's half.";
}

TEST_F(ArmySetupTest, ASecondFingerDoesNotDisturbTheFirst)
{
    constexpr int SecondFinger = 1;
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));
    const QPoint otherCard = CardOf("UndeadRanger");
    test.Press(otherCard, SecondFinger);
    test.Move(otherCard - QPoint(0, 40), SecondFinger);
    test.Move(PointOf(OtherFreeTile), SecondFinger);
    test.Release(PointOf(OtherFreeTile), SecondFinger);
    EXPECT_TRUE(panel.PositionerController()->IsDraggingChampion());
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, "+EmpireRanger ");
}

TEST_F(ArmySetupTest, DoubleTapPlacesOrRemovesAChampion)
{
    panel.OnChampionSingleClicked.Add([this] { events += "single tap "; }); // A double tap must not raise this event.
    EXPECT_EQ(DoubleTap(CardOf("EmpireRanger")), "+EmpireRanger ");
    EXPECT_EQ(DoubleTap(CardOf("EmpireRanger")), "-EmpireRanger ");
    EXPECT_EQ(DoubleTap(PointOf(KnightTile)), "-EmpireKnight ");
}

TEST_F(ArmySetupTest, SingleTapSelectsAChampion)
{
    panel.OnChampionSingleClicked.Add(
        [this](const std::string& id, std::optional<int>, bool isEnemy) { events += (isEnemy ? "enemy " : "") + id; });
    EXPECT_EQ(Tap(CardOf("EmpireRanger")), "EmpireRanger");
    EXPECT_EQ(Tap(PointOf(EnemyTile)), "enemy UndeadBlademaster");
    EXPECT_EQ(Tap(PointOf(OtherFreeTile)), "");
}

TEST_F(ArmySetupTest, AnExhaustedChampionCanOnlyLeaveTheBoard)
{
    static_cast<Collection&>(panel.Model()).exhausted = {"EmpireKnight"};
    EXPECT_EQ(DoubleTap(CardOf("EmpireKnight")), "-EmpireKnight ");
    EXPECT_EQ(DoubleTap(CardOf("EmpireKnight")), "") << "The champion cannot return.";
    const auto boardMark = panel.GetChampionCard("EmpireKnight")->property("boardMark");
    EXPECT_FALSE(boardMark.value<Host::SceneObject*>()->IsActive());
}

TEST_F(ArmySetupTest, PanelScrollsToTheCardOfADraggedChampion)
{
    view.Scroller().SetPosition(1500);
    test.Step();
    ASSERT_FALSE(panel.GetChampionCard("EmpireKnight")) << "The card is not on the screen.";
    const QPoint panelPoint = CardOf("IceRanger");

    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    test.Step(20);
    ASSERT_TRUE(panel.GetChampionCard("EmpireKnight"));
    EXPECT_FALSE(LookOf("EmpireKnight").ForegroundVisible);
    test.Move(panelPoint);
    EXPECT_TRUE(LookOf("EmpireKnight").ForegroundVisible) << "Over the panel, the figure becomes a card again.";
    test.Release(panelPoint);
    EXPECT_EQ(events, "-EmpireKnight ");
}

TEST_F(ArmySetupTest, PanelScrollsBackIfTheChampionStaysOnTheBoard)
{
    constexpr double Position = 1500;
    view.Scroller().SetPosition(Position);
    test.Step();
    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    test.Step(20);
    EXPECT_LT(view.Scroller().Position(), Position - 500) << "The panel has scrolled to the champion's card.";
    test.Release(PointOf(FreeTile));
    test.Step(20);
    EXPECT_NEAR(view.Scroller().Position(), Position, 1);
}

TEST_F(ArmySetupTest, DraggedCardFollowsTheFingerAfterThePanelHasScrolled)
{
    const QPoint panelPoint = CardOf("EmpireKnight");
    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    view.Scroller().SetPosition(1500); // Another finger scrolls the panel.
    test.Step();
    test.Move(panelPoint);
    test.Step(20);
    test.Move(panelPoint + QPoint(5, 0));
    const auto* card = panel.GetChampionCard("EmpireKnight");
    ASSERT_TRUE(card);
    EXPECT_FALSE(card->isAncestorOf(card->property("draggableImage").value<Host::SceneObject*>()))
        << "The picture follows the finger and is not in the card.";
}

TEST_F(ArmySetupTest, SidewaysSwipeScrollsThePanel)
{
    const QPoint card = CardOf("UndeadRanger");
    EXPECT_EQ(Drop(card, card - QPoint(300, 20)), "");
    EXPECT_GT(view.Scroller().Position(), 200);
}

TEST_F(ArmySetupTest, DragEndsWhenTheGameLosesTheFocus)
{
    DragTo(CardOf("EmpireRanger"), PointOf(FreeTile));
    test.platform.events.SetFocus(true);
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(panel.PositionerController()->IsDraggingChampion());
    EXPECT_EQ(ColorOf(FreeTile), TileColorType::Normal);
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, "") << "The champion is not placed.";
    EXPECT_TRUE(LookOf("EmpireRanger").ForegroundVisible);
}

TEST_F(ArmySetupTest, EndDragReturnsOrRemovesTheChampion)
{
    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    ASSERT_TRUE(panel.PositionerController()->IsDraggingChampion());
    panel.PositionerController()->EndDrag(/*returnsChampion=*/true);
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, "") << "The champion is still on its tile.";

    DragTo(PointOf(KnightTile), PointOf(FreeTile));
    ASSERT_TRUE(panel.PositionerController()->IsDraggingChampion());
    panel.PositionerController()->EndDrag(/*returnsChampion=*/false);
    test.Release(PointOf(FreeTile));
    EXPECT_EQ(events, "-EmpireKnight ");
}

TEST_F(ArmySetupTest, FilterShowsOneOriginOrClass)
{
    const Config::ChampionsCatalog& champions = *catalogs.ChampionsCatalog;
    const Config::OriginsCatalogEntry& ice = *catalogs.OriginsCatalog->GetEntry("Ice");
    const Config::ClassCatalogEntry& ranger = *catalogs.ClassesCatalog->GetEntry("Ranger");
    Views::ChampionFilterUiView& drawer = view.Filter();
    ChampionFilterController filter(drawer, panel, catalogs);
    const auto tap = [&](const auto& originOrClass)
    {
        drawer.OnCellClicked.Raise(Need(originOrClass.SynergyBase()).Guid);
        return panel.Champions().size();
    };
    filter.SetFiltersOpen(true);
    EXPECT_TRUE(drawer.FiltersOpen());
    EXPECT_EQ(tap(ice), champions.GetAllByOrigin(&ice).size());
    EXPECT_EQ(tap(ranger), champions.GetAllByClass(&ranger).size()) << "The second filter replaces the first one.";
    EXPECT_EQ(tap(ranger), champions.entries.size()) << "The second tap turns the filter off.";

    drawer.OnFavoritesButtonClicked().Raise();
    EXPECT_TRUE(panel.Champions().empty()) << "The player has no favorites.";
    filter.ShowChampion("IceKnight");
    EXPECT_EQ(panel.Champions().size(), champions.entries.size()) << "The filters are removed to show this champion.";
}

TEST_F(ArmySetupTest, DeckButtonsChangeTheArmyOnTheBoard)
{
    constexpr int CurrentDeck = 0;
    constexpr int EmptyDeck = 1;
    constexpr int PremiumDeck = 3;
    auto& buttons = Create<Views::ArmyDeckUiView>(AssetReference("views/Armies/ArmyDecks"));
    player->ArmyDecksRepository = New<Data::ArmyDecksData>();
    player->ArmyDecksRepository->ArmyDecks[""] = New<Data::ArmyDeckData>();
    player->ArmyDecks()->Decks.Add(New<Data::ArmyData>());
    Logic::ArmyDeckModel model(player, catalogs, ArenaId);
    model.SaveDeck();
    ArmyDeckController decks(buttons, *battle, model);

    buttons.OnCellClicked.Raise(EmptyDeck);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 0u);
    buttons.OnCellClicked.Raise(CurrentDeck);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u);

    player->BattlePass = New<Data::BattlePassData>(); // without its premium version
    buttons.OnCellClicked.Raise(PremiumDeck);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u);
    EXPECT_EQ(model.GetCurrentlyActiveDeckIndex(), CurrentDeck);
}

TEST_F(ArmySetupTest, DraggedChampionMarksTheSynergiesThatWouldGrow)
{
    auto& list = Create<Views::SynergyPanelUiView>(AssetReference("views/Synergies/SynergyPanel"));
    SynergyPanelController synergyPanel(list, loaders, *catalogs.SynergiesCatalog);
    Logic::SynergyProvider provider(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    PlayerSynergyController synergies(*battle, *catalogs.ChampionsCatalog, provider, army, synergyPanel);
    ChampionPositionerController& dragging = *panel.PositionerController();
    dragging.OnDragStarted.Add([&](const ChampionDragEventArgs& drag) { synergies.OnDragStateChange(drag); });
    dragging.OnDragEnded.Add([&](const ChampionDragEventArgs& drag) { synergies.OnDragStateChange(drag); });
    positioner->OnChampionAdded.Add(
        [&](const Logic::ChampionPlacedEventArgs& placed) { synergies.OnPlaceChampion(placed); });
    positioner->OnChampionRemoved.Add([&] { synergies.OnRemoveChampion(); });

    // Returns the synergies in the order of the panel, with the number of their champions. An asterisk marks synergies
    // that would grow.
    const auto shown = [&]
    {
        std::map<int, std::string> synergyByPlace;
        for (const Views::SynergyViewData& synergy : list.GetShownSynergies())
        {
            const std::string& id = synergy.SynergyData.Id;
            synergyByPlace[list.GetPositionInPanel(id)] =
                id + std::to_string(synergy.SynergyData.Count) +
                (list.GetSynergyView(id).IsInPotentialState() ? "* " : " ");
        }
        std::string text;
        for (const auto& [place, synergy] : synergyByPlace)
            text += synergy;
        return text;
    };
    synergies.OnSpawnArmy();
    EXPECT_EQ(shown(), "Empire2 Blademaster1 Knight1 ");

    DragTo(CardOf("UndeadRanger"), PointOf(FreeTile));
    EXPECT_EQ(shown(), "Undead1* Ranger1* Empire2 Blademaster1 Knight1 ");
    test.Release(CardOf("UndeadRanger"));
    EXPECT_EQ(shown(), "Empire2 Blademaster1 Knight1 ") << "The champion has returned to the panel.";

    Drop(CardOf("EmpireRanger"), PointOf(FreeTile));
    test.Step(80);
    EXPECT_EQ(shown(), "Empire3 Ranger1 Blademaster1 Knight1 ");
    const Simulation::SynergyData& strongest = army->Synergies.List.back();
    EXPECT_EQ(strongest.Id, "Empire");
    EXPECT_TRUE(strongest.IsActive());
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
    EXPECT_EQ(list.GetPositionInPanel("EmberHorn"), 1) << "This artifact is a curse.";
    EXPECT_EQ(list.GetPositionInPanel("Bulwark"), 2);
    EXPECT_EQ(list.GetPositionInPanel("Banner"), 3);

    panel.Update({New<Data::ArtifactData>("Banner", 3), New<Data::ArtifactData>("Bulwark", 2)});
    EXPECT_EQ(list.GetPositionInPanel("Banner"), 1);
    EXPECT_EQ(list.GetPositionInPanel("Bulwark"), 2);
    EXPECT_EQ(list.GetNumberOfUiViews(), 2u) << "The curse has disappeared.";
}

}

}
