#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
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

Ref<Networking::ArmySchema> MakeArmyOf(const char* heroId)
{
    const auto army = New<Networking::ArmySchema>();
    army->Hero = New<Networking::HeroSchema>();
    army->Hero->Id = heroId;
    return army;
}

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

    // opens the board on which the player arranges a defence for a free place of the fortress
    Controllers::GuildDefenseSetupStateController& OpenOwnDefense()
    {
        auto& places = *game.Find<RowList>();
        places.SetPosition(places.LastPosition()); // The free places are at the end.
        game.Tap(FreePlace());
        game.WaitUntil([this] { return game.IsReady() && Social().GuildsBlacksmith.BlacksmithCachedConfig; },
            "the artifact slots");
        return dynamic_cast<Controllers::GuildDefenseSetupStateController&>(*Machine().CurrentState());
    }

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

    const ChampionCardUiView& CardOf(const std::string& championId) const
    {
        for (const ChampionCardUiView* card : game.FindAll<ChampionCardUiView>())
        {
            if (card->ChampionId() == championId)
                return *card;
        }
        throw ArgumentException("There is no card of " + championId);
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

    // Adds the number of each level to `levels` when its bar has grown to its new length.
    Subscriptions RecordGrownLevels(std::vector<int>& levels) const
    {
        std::vector<FortressUpgradeLevelUiView*> bars = game.FindAll<FortressUpgradeLevelUiView>();
        std::ranges::sort(bars, {}, [](const QQuickItem* bar) { return bar->x(); });
        Subscriptions recorders;
        for (size_t i = 0; i < bars.size(); ++i)
            recorders.push_back(
                bars[i]->OnProgressCompleted.Subscribe([&levels, i] { levels.push_back(static_cast<int>(i) + 1); }));
        return recorders;
    }
};

TEST_F(GuildFortressTest, ADefenceIsSavedWithArtifactsWhenItIsComplete)
{
    constexpr size_t NumberOfArtifacts = 3; // The blacksmith always chooses three.

    OpenFortress();
    Controllers::GuildDefenseSetupStateController& setup = OpenOwnDefense();

    // The player takes the artifacts that the blacksmith offers.
    game.Tap(*game.Find<GuildSelectedArtifactVisualizerUiView>()->findChildren<ButtonComponent*>().front());
    game.Tap("Go ahead!");
    game.WaitUntilReady();
    EXPECT_EQ(setup.Model.ArmyData->Artifacts.size(), NumberOfArtifacts);
    EXPECT_EQ(game.Find<GuildSelectedArtifactVisualizerUiView>()->FindAll<ArtifactUiView>().size(), NumberOfArtifacts);

    game.Tap("Save defence");
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildDefenseSetupState")
        << "There is room for more champions, so the defence cannot be saved.";

    FillBoard(setup);
    ASSERT_TRUE(setup.Model.IsComplete());
    const size_t numberOfChampions = setup.Model.ArmyData->Champions.size();
    game.Tap("Save defence");
    WaitForFortress();
    const Ref<Networking::ArmySchema> saved = SavedDefense();
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->Champions.size(), numberOfChampions);
    EXPECT_EQ(saved->Artifacts.size(), NumberOfArtifacts);
}

TEST_F(GuildFortressTest, ASavedDefenceReceivesNewChampionLevels)
{
    OpenFortress();
    FillBoard(OpenOwnDefense());
    game.Tap("Save defence");
    WaitForFortress();
    const Ref<Networking::ChampionSchema> champion = SavedDefense()->Champions[0];
    const int newLevel = champion->Level + 1;
    Logic::SetChampionLevel(Player(), champion->Id, newLevel);

    // The game sends the defence again as soon as another screen opens.
    game.Tap("Raids");
    game.WaitFor<GuildRaidStateUiView>();
    Pass(1);
    game.Tap("Armoury");
    game.Tap("Defence"); // The armory has the fortress's tabs, too.
    WaitForFortress();
    EXPECT_EQ(SavedDefense()->Champions[0]->Level, newLevel);
    EXPECT_FALSE(Logic::IsFortressFormationOutdated(Player()));
}

TEST_F(GuildFortressTest, OnlyTheOwnDefenceCanBeRearranged)
{
    OpenFortress();
    auto& own = OpenOwnDefense();

    // A champion can be dragged from the board to its card and back.
    const Ref<Data::PlacedChampionData> champion = own.Model.ArmyData->Champions[0];
    const QPoint tile = PointOf(*champion, own);
    const QPoint card = game.test.CenterOf(CardOf(champion->Id));
    const size_t figures = own.SimulationController()->GetPlayerChampions().size();
    game.test.Drag(tile, card);
    EXPECT_FALSE(own.Model.ArmyData->ContainsChampion(champion->Id));
    EXPECT_EQ(own.SimulationController()->GetPlayerChampions().size(), figures - 1)
        << "The champion's figure must not stay on the board.";
    game.WaitUntilAtRest();
    game.test.Drag(card, tile);
    EXPECT_TRUE(own.Model.ArmyData->ContainsChampion(champion->Id));
    game.PressBack();
    WaitForFortress();

    // In the defence of another member, the champions stay on the board.
    game.Tap(*game.Find<GuildFortressDefenseFormationCellUiView>());
    game.WaitFor<GuildDefenseInspectStateUiView>();
    auto& inspection = dynamic_cast<Controllers::GuildDefenseInspectStateController&>(*Machine().CurrentState());
    const Ref<Data::PlacedChampionData> foreign = inspection.Model.ArmyData->Champions[0];
    const QPoint belowTheBoard(360, 1100);
    game.test.Drag(PointOf(*foreign, inspection), belowTheBoard);
    EXPECT_TRUE(inspection.Model.ArmyData->ContainsChampion(foreign->Id));

    // The back key also leads from this defence to the fortress.
    game.PressBack();
    WaitForFortress();
}

TEST_F(GuildFortressTest, ADefenceOfAMemberShowsStatisticsInsteadOfCards)
{
    OpenFortress();
    const auto listed = Fortress().FortressCachedInfo->DefensesInfoList[0];
    game.Tap(*game.Find<GuildFortressDefenseFormationCellUiView>()); // opens the first defence of this list
    auto& inspection = game.WaitFor<GuildDefenseInspectStateUiView>();
    EXPECT_FALSE(inspection.HubUiView().ChampionPanelUiView().Filter().IsActive())
        << "Without the champions' cards, there is nothing to filter.";
    std::vector<std::string> statistics;
    for (const auto* row : game.FindAll<GuildDefenseStatRowUiView>())
        statistics.push_back(row->property("valueText").value<Host::TextComponent*>()->Text());

    const int attacks = listed->TotalDefended;
    const int victories = listed->TotalVictories;
    ASSERT_NE(attacks, victories) << "With equal numbers, the test would not notice a wrong order.";
    const std::string winRate = std::to_string(Logic::GetWinPercentage(victories, attacks)) + "%";
    EXPECT_EQ(statistics, (std::vector{std::to_string(attacks), std::to_string(victories), winRate}));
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

TEST(GuildDefence, InvalidChampionsAreLeftOut)
{
    const std::tuple<const char*, int, int> champions[] = {
        {"EmpireKnight", 3, 1},            // the only valid champion
        {"ChampionOfALaterVersion", 2, 1}, // unknown
        {"EmpireRanger", 3, 1},            // on the knight's tile
        {"EmpireBlademaster", 3, 5},       // on the opponent's half
        {"ForestPriest", -1, 0},           // outside of the board
    };
    const auto army = MakeArmyOf("EmpireHero");
    for (const auto& [id, x, y] : champions)
    {
        const auto champion = New<Networking::ChampionSchema>();
        champion->Id = id;
        champion->PositionX = x;
        champion->PositionY = y;
        army->Champions.Add(champion);
    }
    const Config::Catalogs& catalogs = *Content::AuthoredGame().catalogIndex;
    const auto& arena = *catalogs.ArenasCatalog->GetEntry("GuildArena");
    const Ref<Data::ArmyData> shown = Logic::ToDefenseArmy(army, arena.BoardSpecification(), catalogs);
    ASSERT_EQ(shown->Champions.size(), 1u);
    EXPECT_EQ(shown->Champions[0]->Id, "EmpireKnight");
}

TEST_F(GuildFortressTest, ADefenceWithoutAKnownHeroCannotBeOpened)
{
    const auto defense = New<Networking::GuildFortressDefense>();
    EXPECT_FALSE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs())) << "There is no army.";
    defense->ArmyFormation = MakeArmyOf("EmpireHero");
    EXPECT_TRUE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs()));

    defense->ArmyFormation = MakeArmyOf("HeroOfALaterVersion");
    Controllers::GuildDefenseStateOpener::OpenGuildDefenseState(Context(), Machine(), defense);
    game.WaitUntilReady(); // Another screen would need some frames to open.
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(GuildFortressTest, RunesRaiseTheFortressLevelByLevel)
{
    OpenFortress();
    // The server gives each new fortress a random number of runes. This fortress starts without runes.
    auto& guilds = game.Server().Feature<LocalServer::GuildRegister>();
    guilds.GuildOf(Social().Identity.SocialId())->Fortress->CurrentUpgradeRunes = 0;
    Fortress().Forget();

    game.Tap("Upgrade");
    game.WaitFor<GuildFortressUpgradeStateUiView>();
    game.Tap("Give runes"); // gives 50 runes
    game.WaitUntil([this] { return game.Shows("50/200"); }, "the runes for level 2");

    // A gift pays for level 2 (200 runes) and level 3 (300 runes). The server receives it directly, so the game notices
    // the gift only when it requests the fortress again.
    std::vector<int> grownLevels;
    const Subscriptions recorders = RecordGrownLevels(grownLevels);
    const auto gift = Social().ApiHandler.SendFortressDonation(200 + 300);
    game.WaitUntil([&] { return gift.IsComplete(); }, "the gift");
    Fortress().Forget();
    game.WaitUntil([&] { return grownLevels.size() == 3; }, "the celebration");
    EXPECT_EQ(grownLevels, (std::vector{2, 3, 4})) << "The runes that are left fill a part of level 4.";

    game.Tap(game.WaitFor<GuildFortressUpgradeStateUiView>(), "backArrowButton");
    WaitForFortress();
    game.WaitUntil([this] { return game.Shows("50/400"); }, "the runes that are left for level 4");
    EXPECT_EQ(Player().Social->Guilds->LastSeenFortressData->LastSeenFortressLevel, 3)
        << "The next visit must not celebrate these levels again.";
}

TEST_F(GuildFortressTest, AfterLeavingAGuildTheProgressBarStartsAtZero)
{
    OpenFortress();
    Player().Social->Guilds->LastSeenFortressData->LastSeenFortressRunes = 150;
    const auto leaving = Guilds().LeaveGuildAsync();
    game.WaitUntil([&] { return leaving.IsComplete(); }, "the end of the membership");

    OpenFortress(); // joins a guild again
    EXPECT_TRUE(game.Shows("0/200")) << "The progress bar must not start with the runes of the former guild.";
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
    EXPECT_TRUE(game.Find<FortressUpgradeLevelUiView>()) << "The screen still shows the levels.";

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
        EXPECT_EQ(game.Http().CountRequests("raids/scout"), scouting);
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

    // The board of a defence closes, too. Just before losing the guild, the player may have tapped the button
    // for this board.
    game.Present(Controllers::NewGuildDefenseSetupState);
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
