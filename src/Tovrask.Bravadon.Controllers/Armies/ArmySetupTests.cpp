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

// A player with two champions on the board and room for a third one.
struct ArmySetupTest : testing::Test, BattleOnStage
{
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
    std::string events;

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

    QPoint PointOf(int x, int y) const
    {
        const Host::Vector3 point = board.GetTileScreenPosition(*board.GetTile(x, y));
        return test.stage.Screen().ToWindow({point.x, point.y}).toPoint();
    }

    QPoint PointOf(const char* championId) const { return test.CenterOf(*panel.GetChampionCard(championId)); }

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

    std::string Drop(QPoint from, QPoint to)
    {
        events.clear();
        DragTo(from, to);
        test.Release(to);
        test.Step(2);
        return events;
    }

    std::string Tap(QPoint point, int times)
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

    TileColorType ColorOf(int x, int y) const { return board.GetTile(x, y)->ColorType(); }
    Data::ChampionPanelViewData LookOf(const char* championId) const
    {
        return panel.GetChampionCard(championId)->ViewData();
    }
};

TEST_F(ArmySetupTest, ACardBecomesAFigureAndStandsWhereItIsDropped)
{
    DragTo(PointOf("EmpireRanger"), PointOf(3, 1));
    const auto* hand = view.Find<Views::ChampionWorldViewBase>();
    ASSERT_TRUE(hand) << "the figure follows the finger";
    EXPECT_TRUE(hand->IsActiveInHierarchy());
    EXPECT_NEAR(hand->Position().x, 3.5, 0.3);
    EXPECT_EQ(ColorOf(3, 1), TileColorType::Position);
    EXPECT_EQ(ColorOf(3, 2), TileColorType::Range);
    EXPECT_FALSE(LookOf("EmpireRanger").ForegroundVisible);
    EXPECT_EQ(view.FindAll<Views::BezierLineComponent>().size(), 2u)
        << "Lines lead to both champions of the same origin.";

    test.Release(PointOf(3, 1));
    test.Step(2);
    EXPECT_EQ(events, "+EmpireRanger ");
    EXPECT_FALSE(view.Find<Views::ChampionWorldViewBase>());
    EXPECT_EQ(battle->GetPlayerChampions().size(), 3u);
    EXPECT_EQ(ColorOf(3, 1), TileColorType::Normal);
    EXPECT_FALSE(LookOf("EmpireRanger").DragEnabled) << "The champion is on the board now.";

    DragTo(PointOf("UndeadRanger"), PointOf(3, 1));
    EXPECT_EQ(ColorOf(3, 1), TileColorType::Position) << "The champion would replace another one.";
    test.Move(PointOf(5, 1));
    EXPECT_EQ(ColorOf(5, 1), TileColorType::Error) << "The army would have one champion too many.";
    test.Release(PointOf(5, 1));
    test.Step(2);
    EXPECT_EQ(events, "+EmpireRanger +UndeadRanger ");
    EXPECT_EQ(ColorOf(5, 1), TileColorType::Error);
}

TEST_F(ArmySetupTest, AChampionTakenByTheChestGoesWhereItIsMovedOrWhereTheFingerPoints)
{
    const QPoint chest = (PointOf(1, 4) - PointOf(1, 3)) * 0.6;
    Drop(PointOf(1, 3) + chest, PointOf(4, 3) + chest);
    EXPECT_TRUE(army->GetChampionAtTile(4, 3)) << "The champion moves as far as the finger.";
    Drop(PointOf(4, 3) + chest, PointOf(1, 3));
    EXPECT_TRUE(army->GetChampionAtTile(1, 3)) << "The champion moves to the tile under the finger.";
}

TEST_F(ArmySetupTest, ChampionsMoveSwapAndReturn)
{
    EXPECT_EQ(Drop(PointOf(1, 3), PointOf(4, 0)), "-EmpireKnight +EmpireKnight ");
    EXPECT_TRUE(army->GetChampionAtTile(4, 0));
    Drop(PointOf(4, 0), PointOf(2, 3));
    EXPECT_EQ(army->GetChampionAtTile(4, 0)->Id, "EmpireBlademaster") << "The two champions have changed places.";
    EXPECT_EQ(army->GetChampionAtTile(2, 3)->Id, "EmpireKnight");
    EXPECT_EQ(Drop(PointOf("EmpireRanger"), PointOf(2, 3)), "-EmpireKnight +EmpireRanger ");
    EXPECT_EQ(Drop(PointOf(2, 3), PointOf("UndeadRanger")), "-EmpireRanger ") << "back to the panel";
    EXPECT_EQ(Drop(PointOf(4, 0), PointOf(4, 8)), "-EmpireBlademaster ")
        << "A champion cannot be placed on the enemy's half.";
    EXPECT_EQ(Drop(PointOf(1, 6), PointOf(4, 0)), "") << "Enemies cannot be moved.";
}

TEST_F(ArmySetupTest, ASecondFingerDoesNotDisturbTheFirst)
{
    DragTo(PointOf("EmpireRanger"), PointOf(3, 1));
    const QPoint other = PointOf("UndeadRanger");
    test.Press(other, 1);
    test.Move(other - QPoint(0, 40), 1);
    test.Move(PointOf(5, 2), 1);
    test.Release(PointOf(5, 2), 1);
    EXPECT_TRUE(panel.PositionerController()->IsDraggingChampion());
    test.Release(PointOf(3, 1));
    EXPECT_EQ(events, "+EmpireRanger ");
}

TEST_F(ArmySetupTest, TwoTapsPlaceAndTakeBack)
{
    panel.OnChampionSingleClicked.Add(
        [this](const std::string& id, std::optional<int>, bool isEnemy) { events += (isEnemy ? "enemy " : "") + id; });
    EXPECT_EQ(Tap(PointOf("EmpireRanger"), 1), "EmpireRanger");
    EXPECT_EQ(Tap(PointOf("EmpireRanger"), 2), "+EmpireRanger ");
    EXPECT_EQ(Tap(PointOf("EmpireRanger"), 2), "-EmpireRanger ");
    EXPECT_EQ(Tap(PointOf(1, 3), 2), "-EmpireKnight ");
    EXPECT_EQ(Tap(PointOf(1, 6), 1), "enemy UndeadBlademaster");
    EXPECT_EQ(Tap(PointOf(5, 0), 1), "");
}

TEST_F(ArmySetupTest, AnExhaustedChampionCanOnlyLeaveTheBoard)
{
    static_cast<Collection&>(panel.Model()).exhausted = {"EmpireKnight"};
    for (int attempt = 0; attempt < 2; attempt++)
    {
        for (int tap = 0; tap < 2; tap++)
        {
            test.Tap(*panel.GetChampionCard("EmpireKnight"));
            test.Step(6);
        }
        test.Step(40);
        EXPECT_EQ(events, "-EmpireKnight ");
        const auto mark = panel.GetChampionCard("EmpireKnight")->property("boardMark");
        EXPECT_FALSE(mark.value<Host::SceneObject*>()->IsActive());
    }
}

TEST_F(ArmySetupTest, ThePanelShowsWhereAChampionFromTheBoardBelongs)
{
    view.Scroller().SetPosition(1500);
    test.Step();
    ASSERT_FALSE(panel.GetChampionCard("EmpireKnight"));
    const QPoint panelPoint = PointOf("IceRanger");
    DragTo(PointOf(1, 3), PointOf(4, 1));
    test.Step(20);
    ASSERT_TRUE(panel.GetChampionCard("EmpireKnight"));
    EXPECT_FALSE(LookOf("EmpireKnight").ForegroundVisible);
    test.Move(panelPoint);
    EXPECT_TRUE(LookOf("EmpireKnight").ForegroundVisible) << "the figure is a card again";
    test.Release(panelPoint);
    EXPECT_EQ(events, "-EmpireKnight ");

    view.Scroller().SetPosition(1500);
    DragTo(PointOf(2, 3), PointOf(4, 1));
    test.Step(20);
    EXPECT_LT(view.Scroller().Position(), 1000);
    test.Release(PointOf(4, 1));
    test.Step(20);
    EXPECT_NEAR(view.Scroller().Position(), 1500, 1)
        << "The champion has stayed on the board, so the list returns to its place.";
}

TEST_F(ArmySetupTest, AChampionFromTheBoardIsNoOtherInThePanelAfterAnotherFingerHasScrolled)
{
    const QPoint panelPoint = PointOf("EmpireKnight");
    DragTo(PointOf(1, 3), PointOf(4, 1));
    view.Scroller().SetPosition(1500);
    test.Step();
    test.Move(panelPoint);
    test.Step(20);
    test.Move(panelPoint + QPoint(5, 0));
    const auto* card = panel.GetChampionCard("EmpireKnight");
    ASSERT_TRUE(card);
    EXPECT_FALSE(card->isAncestorOf(card->property("draggableImage").value<Host::SceneObject*>()))
        << "The picture follows the finger and is not in the card.";
}

TEST_F(ArmySetupTest, ASidewaysSwipeScrollsAndLostFocusDropsNobody)
{
    const QPoint card = PointOf("UndeadRanger");
    EXPECT_EQ(Drop(card, card - QPoint(300, 20)), "");
    EXPECT_GT(view.Scroller().Position(), 200);
    view.Scroller().SetPosition(0);

    DragTo(PointOf("EmpireRanger"), PointOf(3, 1));
    test.platform.events.SetFocus(true);
    test.platform.events.SetFocus(false);
    EXPECT_FALSE(panel.PositionerController()->IsDraggingChampion());
    EXPECT_EQ(ColorOf(3, 1), TileColorType::Normal);
    test.Release(PointOf(3, 1));
    EXPECT_EQ(events, "");
    EXPECT_TRUE(LookOf("EmpireRanger").ForegroundVisible);
}

TEST_F(ArmySetupTest, AChampionInTheHandCanBeSentBackToItsTile)
{
    for (const bool returns : {true, false})
    {
        DragTo(PointOf(1, 3), PointOf(4, 1));
        ASSERT_TRUE(panel.PositionerController()->IsDraggingChampion());
        panel.PositionerController()->EndDrag(returns);
        test.Release(PointOf(4, 1));
        EXPECT_EQ(events, returns ? "" : "-EmpireKnight ");
    }
}

TEST_F(ArmySetupTest, TheFilterLeavesOneOriginOrClass)
{
    Views::ChampionFilterUiView& drawer = view.Filter();
    ChampionFilterController filter(drawer, panel, catalogs);
    const auto tap = [&](const char* id)
    {
        const Simulation::SynergyBase& type = id == std::string("Ice")
                                                  ? *Need(catalogs.OriginsCatalog->GetEntry(id)).SynergyBase()
                                                  : *Need(catalogs.ClassesCatalog->GetEntry(id)).SynergyBase();
        drawer.OnCellClicked.Raise(type.Guid);
        return panel.Champions().size();
    };
    const Config::ChampionsCatalog& champions = *catalogs.ChampionsCatalog;
    filter.SetFiltersOpen(true);
    EXPECT_TRUE(drawer.FiltersOpen());
    EXPECT_EQ(tap("Ice"), champions.GetAllByOrigin(catalogs.OriginsCatalog->GetEntry("Ice")).size());
    EXPECT_EQ(tap("Ranger"), champions.GetAllByClass(catalogs.ClassesCatalog->GetEntry("Ranger")).size())
        << "Only the filter that was chosen last counts.";
    EXPECT_EQ(tap("Ranger"), champions.entries.size()) << "The second tap turns the filter off.";
    drawer.OnFavoritesButtonClicked().Raise();
    EXPECT_TRUE(panel.Champions().empty());
    filter.ShowChampion("IceKnight");
    EXPECT_EQ(panel.Champions().size(), champions.entries.size()) << "The filters are removed to show this champion.";
}

TEST_F(ArmySetupTest, StoredArmiesTakeTurnsOnTheBoard)
{
    auto& buttons = Create<Views::ArmyDeckUiView>(AssetReference("views/Armies/ArmyDecks"));
    player->ArmyDecksRepository = New<Data::ArmyDecksData>();
    player->ArmyDecksRepository->ArmyDecks[""] = New<Data::ArmyDeckData>();
    player->ArmyDecks()->Decks.Add(New<Data::ArmyData>());
    Logic::ArmyDeckModel model(player, catalogs, ArenaId);
    model.SaveDeck();
    ArmyDeckController decks(buttons, *battle, model);
    player->BattlePass = New<Data::BattlePassData>();

    buttons.OnCellClicked.Raise(1);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 0u) << "This deck is empty.";
    buttons.OnCellClicked.Raise(0);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u);
    buttons.OnCellClicked.Raise(3);
    EXPECT_EQ(battle->GetPlayerChampions().size(), 2u) << "This deck needs the premium pass.";
    EXPECT_EQ(model.GetCurrentlyActiveDeckIndex(), 0);
}

TEST_F(ArmySetupTest, SynergiesShowWhatADraggedChampionWouldAdd)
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

    // The synergies in the order of the panel. An asterisk marks synergies that would grow.
    const auto shown = [&]
    {
        std::map<int, std::string> synergyByPlace;
        for (const Views::SynergyViewData& synergy : list.GetShownSynergies())
        {
            const std::string& id = synergy.SynergyData.Id;
            synergyByPlace[list.GetPositionInPanel(id)] = id + std::to_string(synergy.SynergyData.Count) +
                                                          (list.GetSynergyView(id).IsInPotentialState() ? "* " : " ");
        }
        std::string text;
        for (const auto& [place, synergy] : synergyByPlace)
            text += synergy;
        return text;
    };
    synergies.OnSpawnArmy();
    EXPECT_EQ(shown(), "Empire2 Blademaster1 Knight1 ");
    DragTo(PointOf("UndeadRanger"), PointOf(3, 1));
    EXPECT_EQ(shown(), "Undead1* Ranger1* Empire2 Blademaster1 Knight1 ");
    test.Release(PointOf("UndeadRanger"));
    EXPECT_EQ(shown(), "Empire2 Blademaster1 Knight1 ") << "The champion has returned to the panel.";

    Drop(PointOf("EmpireRanger"), PointOf(3, 1));
    test.Step(80);
    EXPECT_EQ(shown(), "Empire3 Ranger1 Blademaster1 Knight1 ");
    EXPECT_TRUE(army->Synergies.List.back().IsActive());
}

TEST_F(ArmySetupTest, CursesComeBeforeTheArtifactsOfTheHighestTier)
{
    auto& list = Create<Views::ArtifactsPanelUiView>(AssetReference("views/Artifacts/ArtifactsPanel"));
    ArtifactPanelController artifacts(list, loaders, *catalogs.ArtifactsCatalog);
    const auto show = [&](const std::vector<std::pair<const char*, int>>& owned)
    {
        ArtifactPanelController::Artifacts data;
        for (const auto& [id, count] : owned)
            data.Add(New<Data::ArtifactData>(id, count));
        artifacts.Update(data);
    };
    show({{"Banner", 1}, {"Bulwark", 2}, {"EmberHorn", 1}});
    EXPECT_EQ(list.GetPositionInPanel("EmberHorn"), 1);
    EXPECT_EQ(list.GetPositionInPanel("Bulwark"), 2);
    show({{"Banner", 3}, {"Bulwark", 2}});
    EXPECT_EQ(list.GetPositionInPanel("Banner"), 1);
    EXPECT_EQ(list.GetNumberOfUiViews(), 2u);
}

}

}
