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

TEST_F(GuildFortressTest, ADefenceIsSavedWhenTheBoardIsFullAndGrowsWithItsChampions)
{
    OpenFortress();
    auto& places = *game.Find<RowList>();
    places.SetPosition(places.LastPosition());
    game.Tap(FreePlace());
    game.WaitUntil([this] { return game.IsReady() && Social().GuildsBlacksmith.BlacksmithCachedConfig; }, "the slots");
    auto& setup = dynamic_cast<Controllers::GuildDefenseSetupStateController&>(*Machine().CurrentState());

    const BoardWorldView& tiles = *setup.SimulationController()->ViewSystemData().BoardView;
    const Ref<Data::PlacedChampionData> first = setup.Model.ArmyData->Champions[0];
    const QPoint tile = game.test.CenterOf(Need(tiles.GetTile(first->Position->X, first->Position->Y)));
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
    EXPECT_EQ(setup.Model.ArmyData->Artifacts.size(), 3u);
    EXPECT_EQ(game.Find<GuildSelectedArtifactVisualizerUiView>()->FindAll<ArtifactUiView>().size(), 3u);

    FillBoard(setup);
    ASSERT_TRUE(setup.Model.IsComplete());
    const size_t size = setup.Model.ArmyData->Champions.size();
    game.Tap("Save defence");
    WaitForFortress();
    Ref<Networking::ArmySchema> saved = SavedDefense();
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->Champions.size(), size);
    EXPECT_EQ(saved->Artifacts.size(), 3u);

    const std::string id = saved->Champions[0]->Id;
    Logic::SetChampionLevel(Player(), id, saved->Champions[0]->Level + 1);
    game.Tap("Raids");
    game.WaitFor<GuildRaidStateUiView>();
    Pass(1);
    game.Tap("Armoury");
    game.Tap("Defence"); // The armory has the fortress's tabs, too.
    WaitForFortress();
    EXPECT_EQ(SavedDefense()->Champions[0]->Level, saved->Champions[0]->Level + 1);
    EXPECT_FALSE(Logic::IsFortressFormationOutdated(Player()));
}

TEST_F(GuildFortressTest, AnothersDefenceCanBeSeenButNotChanged)
{
    OpenFortress();
    const auto listed = Fortress().FortressCachedInfo->DefensesInfoList[0];
    game.Tap(*game.Find<GuildFortressDefenseFormationCellUiView>());
    game.WaitFor<GuildDefenseInspectStateUiView>();
    std::vector<std::string> values;
    for (const auto* row : game.FindAll<GuildDefenseStatRowUiView>())
        values.push_back(row->property("valueText").value<Host::TextComponent*>()->Text());
    EXPECT_EQ(
        values, (std::vector{std::to_string(listed->TotalDefended), std::to_string(listed->TotalVictories),
                    std::to_string(Logic::GetWinPercentage(listed->TotalVictories, listed->TotalDefended)) + "%"}));

    auto& inspection = dynamic_cast<Controllers::GuildDefenseInspectStateController&>(*Machine().CurrentState());
    const size_t champions = inspection.Model.ArmyData->Champions.size();
    game.test.Drag({360, 640}, {360, 1100});
    EXPECT_EQ(inspection.Model.ArmyData->Champions.size(), champions);
    EXPECT_FALSE(game.Find<GuildDefenseInspectStateUiView>()->HubUiView().ChampionPanelUiView().Filter().IsActive());

    game.PressBack();
    WaitForFortress();
}

TEST_F(GuildFortressTest, AChampionTellsTheSynergiesOfItsDefence)
{
    EnterGuild();
    game.Present(Controllers::NewGuildDefenseSetupState);
    game.WaitUntil([this] { return game.IsReady() && game.Find<GuildDefenseSetupStateUiView>(); }, "the board");
    Player().Army->Champions = {}; // The defence is a copy of this army, and keeps its champions.
    game.Tap(*game.Find<ChampionCardUiView>());
    game.Tap(game.WaitFor<ChampionDetailsStateUiView>().Card(), "championOriginButton");
    const auto& tooltip = game.WaitFor<BoostTooltipUiView>();
    EXPECT_EQ(tooltip.property("levelText").value<Host::TextComponent*>()->Text(), "Level 2");
}

TEST_F(GuildFortressTest, WhatTheGameDoesNotKnowOfADefenceIsLeftOut)
{
    const auto army = New<Networking::ArmySchema>();
    const std::tuple<const char*, int, int> champions[] = {
        {"EmpireKnight", 3, 1},
        {"NobodyKnowsMe", 2, 1},
        {"EmpireRanger", 3, 1}, // on the tile of another champion
        {"EmpireRanger", 3, 5}, // on the opponent's half
        {"EmpireRanger", -1, 0},
    };
    for (const auto& [id, x, y] : champions)
    {
        const auto champion = New<Networking::ChampionSchema>();
        champion->Id = id;
        champion->PositionX = x;
        champion->PositionY = y;
        army->Champions.Add(champion);
    }
    army->Hero = New<Networking::HeroSchema>();
    army->Hero->Id = "NobodyKnowsMe";
    const auto defense = New<Networking::GuildFortressDefense>();
    EXPECT_FALSE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs()));
    defense->ArmyFormation = army;
    Controllers::GuildDefenseStateOpener::OpenGuildDefenseState(Context(), Machine(), defense);
    EXPECT_EQ(Machine().CurrentState()->Id(), "HomeState");

    army->Hero->Id = Catalogs().HeroesCatalog->GetRandomEntry()->id;
    EXPECT_TRUE(Logic::GuildDefenseInspectStateModel::CanInspect(*defense, Catalogs()));
    const auto& arena = *Catalogs().ArenasCatalog->GetEntry("GuildArena");
    const Ref<Data::ArmyData> shown = Logic::ToDefenseArmy(army, arena.BoardSpecification(), Catalogs());
    ASSERT_EQ(shown->Champions.size(), 1u);
    EXPECT_EQ(shown->Champions[0]->Id, "EmpireKnight");
}

TEST_F(GuildFortressTest, RunesRaiseTheFortressAndEachLevelIsCelebrated)
{
    OpenFortress();
    game.Tap("Upgrade");
    game.WaitFor<GuildFortressUpgradeStateUiView>();
    const int runes = Fortress().FortressCachedInfo->CurrentUpgradeRunes;
    game.Tap("Give runes");
    game.WaitUntil([&]
        { return Fortress().FortressCachedInfo && Fortress().FortressCachedInfo->CurrentUpgradeRunes == runes + 50; },
        "the runes");
    game.WaitUntilReady();

    std::vector<int> filled;
    Subscriptions listeners;
    std::vector<FortressUpgradeLevelUiView*> levels = game.FindAll<FortressUpgradeLevelUiView>();
    std::ranges::sort(levels, {}, [](const QQuickItem* level) { return level->x(); });
    for (size_t i = 0; i < levels.size(); ++i)
        listeners.push_back(levels[i]->OnProgressCompleted.Subscribe([&filled, i] { filled.push_back(int(i)); }));
    const auto gift = Social().ApiHandler.SendFortressDonation(500); // sent directly, so the game does not notice it
    game.WaitUntil([&] { return gift.IsComplete(); }, "the gift");
    Fortress().Forget();
    game.WaitUntil([&] { return filled.size() == 3; }, "the celebration");
    EXPECT_EQ(filled, (std::vector{1, 2, 3}));

    game.Tap(game.WaitFor<GuildFortressUpgradeStateUiView>(), "backArrowButton");
    WaitForFortress();
    EXPECT_EQ(Player().Social->Guilds->LastSeenFortressData->LastSeenFortressLevel, 3);
}

TEST_F(GuildFortressTest, ALevelWithANewerPictureLooksLikeTheHighestKnownOne)
{
    OpenFortress();
    for (const auto& tier : Fortress().FortressCachedConfig->FortressUpgrades)
        tier->TierView += 100;
    game.Tap("Upgrade");
    game.WaitFor<GuildFortressUpgradeStateUiView>();
    game.WaitUntilReady();
    EXPECT_TRUE(game.Find<FortressUpgradeLevelUiView>());
    game.Tap(game.WaitFor<GuildFortressUpgradeStateUiView>(), "backArrowButton");
    WaitForFortress(); // No further checks are needed: an error in one of the screens makes the test fail.
}

TEST_F(GuildFortressTest, ScoutsFindFortressesAgainAndAgain)
{
    OpenFortress();
    game.Tap("Raids");
    game.WaitFor<GuildRaidStateUiView>();
    for (int scouts = 0; scouts < 2; ++scouts)
    {
        game.Tap("Scout");
        game.WaitUntilAtRest();
        for (const auto* card : game.FindAll<GuildScoutRevealedCardUiView>())
            EXPECT_NE(card->property("guildName").value<Host::TextComponent*>()->Text(), "");
    }
}

TEST_F(GuildFortressTest, TheRaidDaysBeginOnTheOpenScreen)
{
    constexpr double RaidDays = 3;
    const TimeSpan untilRaids = LocalServer::Testing::UntilNextGuildWeek() - TimeSpan::FromDays(RaidDays);
    game.PassTime(untilRaids + TimeSpan::FromDays(untilRaids.TotalDays() > 1 ? 0 : 7) - TimeSpan::FromMinutes(10));
    OpenFortress();
    game.Tap("Raids");
    GuildRaidStateUiView& view = game.WaitFor<GuildRaidStateUiView>();
    EXPECT_FALSE(view.RaidEndCountdown().IsActive());

    game.PassTime(TimeSpan::FromMinutes(10));
    game.WaitUntil([&] { return game.IsReady() && view.RaidEndCountdown().IsActive(); }, "the raids");
}

TEST_F(GuildFortressTest, WhoLosesTheGuildIsLedOutOfItsFortress)
{
    OpenFortress();
    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().RootState()->Id() == "NoGuildHubState"; }, "the way out");

    game.Present(Controllers::NewGuildDefenseSetupState); // as if the button was tapped just before losing the guild
    game.WaitUntil([this] { return game.Find<GuildDefenseSetupStateUiView>() != nullptr; }, "the board");
    game.WaitUntil([this] { return Machine().RootState()->Id() == "NoGuildHubState"; }, "the way out of the board");
}

TEST_F(GuildFortressTest, ABoardOutlivesHomeAboveIt)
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
