#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildDefenseBoardStateControllers.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressUpgradeViews.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressViews.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildRaidViews.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;

class GuildFortressTest : public GuildScreensTest
{
protected:
    GuildDefenseStateUiView& OpenFortress()
    {
        EnterGuild();
        game.Present(Controllers::NewGuildDefenseState);
        return WaitForFortress();
    }

    GuildDefenseStateUiView& WaitForFortress()
    {
        game.WaitUntil(
            [this] { return game.IsReady() && game.Find<GuildFortressFormationPanelCellUiView>(); }, "the defences");
        return game.WaitFor<GuildDefenseStateUiView>();
    }

    Logic::GuildsFortressHandler& Fortress() const { return Social().GuildsFortress; }

    const QQuickItem& FreePlace() const
    {
        for (const auto* place : game.FindAll<GuildFortressDefenseFormationCellUiView>())
        {
            if (!place->property("playerAvatar").value<PlayerAvatarBaseUiView*>()->IsActive())
                return *place;
        }
        throw ArgumentException("All places are taken.");
    }

    QPoint PointOf(const Data::PlacedChampionData& champion, const Controllers::IRequireSimulation& screen) const
    {
        const BoardWorldView& board = *screen.SimulationController()->ViewSystemData().BoardView;
        return game.test.CenterOf(Need(board.GetTile(champion.Position->X, champion.Position->Y)));
    }

    // Returns the defence that the server has stored after the last change.
    Ref<Networking::ArmySchema> SavedDefense()
    {
        const auto answer =
            Fortress().GetFortressDefense(Guilds().GetGuild()->BaseInfo->GuildId, Social().Identity.SocialId());
        game.WaitUntil([&] { return answer.IsComplete(); }, "the defence");
        return Need(answer.Result().Response).ArmyFormation;
    }

    void FillBoard(Controllers::GuildDefenseSetupStateController& setup)
    {
        const auto& arena = *Catalogs().ArenasCatalog->GetEntry("GuildArena");
        for (const auto* champion : Catalogs().ChampionsCatalog->GetAllEntries())
        {
            if (setup.Model.IsComplete() || setup.Model.ArmyData->ContainsChampion(champion->id))
                continue;
            // Gives this champion to the player, because a new player owns too few champions.
            Logic::SetChampionLevel(Player(), champion->id, 3);
            const auto tile = Logic::BottomTiles(arena.BoardSpecification(), *setup.Model.ArmyData).Occupy(*champion);
            setup.Model.ChampionPositioner->AddChampion(champion->id, 3, nullptr, *tile,
                Data::ChampionPlacementMode::UseButton, Data::ChampionReplacementMode::Remove);
        }
    }
};

TEST_F(GuildFortressTest, ACompleteDefenceIsSavedAndKeptUpToDate)
{
    constexpr size_t NumberOfArtifacts = 3; // The blacksmith always chooses three.

    OpenFortress();
    auto& places = *game.Find<RowList>();
    places.SetPosition(places.LastPosition());
    game.Tap(FreePlace());
    game.WaitUntil([this] { return game.IsReady() && Social().GuildsBlacksmith.BlacksmithCachedConfig; }, "the slots");
    auto& setup = dynamic_cast<Controllers::GuildDefenseSetupStateController&>(*Machine().CurrentState());

    // A champion can be dragged from the board to its card, and back.
    const Ref<Data::PlacedChampionData> first = setup.Model.ArmyData->Champions[0];
    const QPoint tile = PointOf(*first, setup);
    const auto cards = game.FindAll<ChampionCardUiView>();
    const auto own = std::ranges::find(cards, first->Id, &ChampionCardUiView::ChampionId);
    ASSERT_NE(own, cards.end());
    const QPoint card = game.test.CenterOf(**own);
    game.test.Drag(tile, card);
    EXPECT_FALSE(setup.Model.ArmyData->ContainsChampion(first->Id));
    game.WaitUntilAtRest();
    game.test.Drag(card, tile);
    EXPECT_TRUE(setup.Model.ArmyData->ContainsChampion(first->Id));

    game.Tap("Save defence");
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildDefenseSetupState")
        << "The army is not complete, so it cannot be saved.";

    game.Tap(*game.Find<GuildSelectedArtifactVisualizerUiView>()->findChildren<ButtonComponent*>().front());
    game.Tap("Take them");
    game.WaitUntilReady();
    EXPECT_EQ(setup.Model.ArmyData->Artifacts.size(), NumberOfArtifacts);
    EXPECT_EQ(game.Find<GuildSelectedArtifactVisualizerUiView>()->FindAll<ArtifactUiView>().size(), NumberOfArtifacts);

    FillBoard(setup);
    ASSERT_TRUE(setup.Model.IsComplete());
    const size_t numberOfChampions = setup.Model.ArmyData->Champions.size();
    game.Tap("Save defence");
    WaitForFortress();
    const Ref<Networking::ArmySchema> saved = SavedDefense();
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->Champions.size(), numberOfChampions);
    EXPECT_EQ(saved->Artifacts.size(), NumberOfArtifacts);

    // When a champion has a new level, the game sends the defence again as soon as another screen opens.
    const int newLevel = saved->Champions[0]->Level + 1;
    Logic::SetChampionLevel(Player(), saved->Champions[0]->Id, newLevel);
    game.Tap("Raids");
    game.WaitFor<GuildRaidStateUiView>();
    Pass(1);
    game.Tap("Armoury");
    game.Tap("Defence"); // The armory has the fortress's tabs, too.
    WaitForFortress();
    EXPECT_EQ(SavedDefense()->Champions[0]->Level, newLevel);
    EXPECT_FALSE(Logic::IsFortressFormationOutdated(Player()));
}

TEST_F(GuildFortressTest, DefencesOfOtherMembersCannotBeChanged)
{
    OpenFortress();
    const auto listed = Fortress().FortressCachedInfo->DefensesInfoList[0];
    game.Tap(*game.Find<GuildFortressDefenseFormationCellUiView>());
    game.WaitFor<GuildDefenseInspectStateUiView>();
    std::vector<std::string> statistics;
    for (const auto* row : game.FindAll<GuildDefenseStatRowUiView>())
        statistics.push_back(row->property("valueText").value<Host::TextComponent*>()->Text());
    const int attacks = listed->TotalDefended;
    const int victories = listed->TotalVictories;
    const std::string winRate = std::to_string(Logic::GetWinPercentage(victories, attacks)) + "%";
    EXPECT_EQ(statistics, (std::vector{std::to_string(attacks), std::to_string(victories), winRate}));

    auto& inspection = dynamic_cast<Controllers::GuildDefenseInspectStateController&>(*Machine().CurrentState());
    const Ref<Data::PlacedChampionData> champion = inspection.Model.ArmyData->Champions[0];
    const QPoint belowTheBoard(360, 1100);
    game.test.Drag(PointOf(*champion, inspection), belowTheBoard);
    EXPECT_TRUE(inspection.Model.ArmyData->ContainsChampion(champion->Id)) << "Only the owner can remove champions.";
    EXPECT_FALSE(game.Find<GuildDefenseInspectStateUiView>()->HubUiView().ChampionPanelUiView().Filter().IsActive())
        << "Without the champions' cards, there is nothing to filter.";

    game.PressBack();
    WaitForFortress();
}

TEST_F(GuildFortressTest, ChampionDetailsShowTheSynergiesOfTheDefence)
{
    EnterGuild();
    game.Present(Controllers::NewGuildDefenseSetupState);
    game.WaitUntil([this] { return game.IsReady() && game.Find<GuildDefenseSetupStateUiView>(); }, "the board");
    Player().Army->Champions = {}; // The defence is a copy of this army, and keeps its champions.
    game.Tap(*game.Find<ChampionCardUiView>());
    game.Tap(game.WaitFor<ChampionDetailsStateUiView>().Card(), "championOriginButton");
    const auto& tooltip = game.WaitFor<BoostTooltipUiView>();
    EXPECT_EQ(tooltip.property("levelText").value<Host::TextComponent*>()->Text(), "Level 2")
        << "The defence has three champions of the Empire, enough for the second level.";
}

TEST_F(GuildFortressTest, InvalidPartsOfADefenceAreLeftOut)
{
    const auto army = New<Networking::ArmySchema>();
    army->Hero = New<Networking::HeroSchema>();
    army->Hero->Id = "EmpireHero";
    const std::tuple<const char*, int, int> champions[] = {
        {"EmpireKnight", 3, 1},            // the only valid champion
        {"ChampionOfALaterVersion", 2, 1}, // unknown
        {"EmpireRanger", 3, 1},            // on the knight's tile
        {"EmpireBlademaster", 3, 5},       // on the opponent's half
        {"ForestPriest", -1, 0},           // outside of the board
    };
    for (const auto& [id, x, y] : champions)
    {
        const auto champion = New<Networking::ChampionSchema>();
        champion->Id = id;
        champion->PositionX = x;
        champion->PositionY = y;
        army->Champions.Add(champion);
    }
    const auto& arena = *Catalogs().ArenasCatalog->GetEntry("GuildArena");
    const Ref<Data::ArmyData> shown = Logic::ToDefenseArmy(army, arena.BoardSpecification(), Catalogs());
    ASSERT_EQ(shown->Champions.size(), 1u);
    EXPECT_EQ(shown->Champions[0]->Id, "EmpireKnight");

    // Without a known hero, the defence cannot be opened.
    const auto defense = New<Networking::GuildFortressDefense>();
    EXPECT_FALSE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs())) << "There is no army.";
    defense->ArmyFormation = army;
    EXPECT_TRUE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs()));
    army->Hero->Id = "HeroOfALaterVersion";
    Controllers::GuildDefenseStateOpener::OpenGuildDefenseState(Context(), Machine(), defense);
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(GuildFortressTest, RunesRaiseTheFortressLevelByLevel)
{
    constexpr int RunesOfOneTap = 50;

    OpenFortress();
    game.Tap("Upgrade");
    game.WaitFor<GuildFortressUpgradeStateUiView>();
    const int runes = Fortress().FortressCachedInfo->CurrentUpgradeRunes;
    game.Tap("Give runes");
    game.WaitUntil(
        [&]
        {
            const auto& fortress = Fortress().FortressCachedInfo;
            return fortress && fortress->CurrentUpgradeRunes == runes + RunesOfOneTap;
        },
        "the runes");
    game.WaitUntilReady();

    std::vector<int> filledLevels;
    Subscriptions listeners;
    std::vector<FortressUpgradeLevelUiView*> levels = game.FindAll<FortressUpgradeLevelUiView>();
    std::ranges::sort(levels, {}, [](const QQuickItem* level) { return level->x(); });
    for (size_t i = 0; i < levels.size(); ++i)
        listeners.push_back(
            levels[i]->OnProgressCompleted.Subscribe([&filledLevels, i] { filledLevels.push_back(int(i) + 1); }));
    // Pays for level 2 (200 runes) and level 3 (300 runes). Sent directly, so the game does not notice the gift.
    const auto gift = Social().ApiHandler.SendFortressDonation(500);
    game.WaitUntil([&] { return gift.IsComplete(); }, "the gift");
    Fortress().Forget();
    game.WaitUntil([&] { return filledLevels.size() == 3; }, "the celebration");
    EXPECT_EQ(filledLevels, (std::vector{2, 3, 4})) << "The runes that are left fill a part of level 4.";

    game.Tap(game.WaitFor<GuildFortressUpgradeStateUiView>(), "backArrowButton");
    WaitForFortress();
    EXPECT_EQ(Player().Social->Guilds->LastSeenFortressData->LastSeenFortressLevel, 3);
}

TEST_F(GuildFortressTest, AFortressWithAnUnknownPictureShowsTheLastOne)
{
    const auto pictureOf = [](const QObject& view)
    { return view.property("fortressImage").value<Host::ImageComponent*>()->Source().toStdString(); };
    const std::string lastPicture = "sprites/guilds/Fortress5.svg";

    OpenFortress();
    for (const auto& tier : Fortress().FortressCachedConfig->FortressUpgrades)
        tier->TierView = 100; // as if a later version had more pictures
    game.Tap("Upgrade");
    const auto& upgrade = game.WaitFor<GuildFortressUpgradeStateUiView>();
    game.WaitUntilReady();
    EXPECT_EQ(pictureOf(upgrade), lastPicture);
    EXPECT_TRUE(game.Find<FortressUpgradeLevelUiView>());

    game.Tap(upgrade, "backArrowButton");
    EXPECT_EQ(pictureOf(WaitForFortress()), lastPicture);
}

TEST_F(GuildFortressTest, ScoutingCanBeRepeated)
{
    OpenFortress();
    game.Tap("Raids");
    game.WaitFor<GuildRaidStateUiView>();
    for (int scouting = 1; scouting <= 2; ++scouting)
    {
        game.Tap("Scout");
        game.WaitUntilAtRest();
        const auto foundFortresses = game.FindAll<GuildScoutRevealedCardUiView>();
        EXPECT_FALSE(foundFortresses.empty());
        for (const auto* card : foundFortresses)
            EXPECT_NE(card->property("guildName").value<Host::TextComponent*>()->Text(), "");
    }
}

TEST_F(GuildFortressTest, RaidDaysStartWhileTheirScreenIsOpen)
{
    // The raid days are the last three of the seven days of a guild week.
    const TimeSpan untilRaids = LocalServer::Testing::UntilNextGuildWeek() + TimeSpan::FromDays(7 - 3);
    game.PassTime(untilRaids - TimeSpan::FromMinutes(10));
    OpenFortress();
    game.Tap("Raids");
    GuildRaidStateUiView& view = game.WaitFor<GuildRaidStateUiView>();
    EXPECT_FALSE(view.RaidEndCountdown().IsActive());

    game.PassTime(TimeSpan::FromMinutes(10));
    game.WaitUntil([&] { return game.IsReady() && view.RaidEndCountdown().IsActive(); }, "the raids");
}

TEST_F(GuildFortressTest, LosingTheGuildClosesItsFortress)
{
    OpenFortress();
    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().RootState()->Id() == "NoGuildHubState"; }, "the screen without a guild");

    game.Present(Controllers::NewGuildDefenseSetupState); // as if the button was tapped just before losing the guild
    game.WaitUntil([this] { return game.Find<GuildDefenseSetupStateUiView>() != nullptr; }, "the board");
    game.WaitUntil([this] { return Machine().RootState()->Id() == "NoGuildHubState"; }, "the end of the board");
}

TEST_F(GuildFortressTest, AHomeScreenAboveTheBoardKeepsTheBoard)
{
    EnterGuild();
    game.Present(Controllers::NewGuildDefenseSetupState);
    game.WaitUntil([this] { return game.IsReady() && game.Find<GuildDefenseSetupStateUiView>(); }, "the board");
    auto& setup = dynamic_cast<Controllers::GuildDefenseSetupStateController&>(*Machine().CurrentState());
    const QPointer<BoardWorldView> board = setup.SimulationController()->ViewSystemData().BoardView;

    setup.PushState(Controllers::NewHomeState(Context()));
    game.WaitUntil([&] { return game.IsReady() && Machine().CurrentState() != &setup; }, "home");
    EXPECT_TRUE(board) << "The battle still runs and moves champions on this board.";
}

}

}
