#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDeckModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeAndPositionAdjuster.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/TestStartupConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

struct ArmyModelsTest : testing::Test
{
    const Testing::BattleCatalogs battles;
    Testing::TestCatalogs catalogs;
    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
};

std::vector<std::pair<int, int>> PlacesOf(const ArmyData& army)
{
    std::vector<std::pair<int, int>> places;
    for (const auto& champion : army.Champions)
        places.emplace_back(champion->Position->X, champion->Position->Y);
    return places;
}

}

TEST_F(ArmyModelsTest, AnArmyFitsOntoASmallerBoard)
{
    const Ref<ArmyData> army = Testing::MakeArmy("captain", {"warden", "duelist", "archer", "lancer"}, false);
    army->Champions[0]->Position = New<ChampionPositionData>(6, 4); // outside of the board: moved to the nearest corner
    army->Champions[1]->Position = New<ChampionPositionData>(1, 8); // upper half: moved to the usual tile of duelists
    army->Champions[2]->Position = New<ChampionPositionData>(4, 3); // already taken by the first champion
    ArmySizeAndPositionAdjuster::AdjustArmy(
        *Simulation::TestArmies().AllBoards.At("small"), *army, 3, *battles.ChampionsCatalog);
    EXPECT_EQ(PlacesOf(*army), (std::vector<std::pair<int, int>>{{4, 3}, {1, 3}, {3, 3}}));
}

TEST_F(ArmyModelsTest, TheSizeLimitFollowsProgressThenTheTournamentThenArtifacts)
{
    const Testing::TestStartupConfig authored;
    ApplicationConfigurations configurations(authored);
    configurations.CdnItemConfigs = New<BackendConfigs::CdnItemConfigs>();
    configurations.CdnItemConfigs->LeagueIntermediateMilestonesList = catalogs.milestones.GetAllMilestones();
    UserContext user;
    user.SetCurrentPlayer(player);

    Config::IncreaseArmyLimitArtifactConfig effect;
    effect.armyLimitModifier = 1;
    Config::ArtifactsCatalogEntry banner;
    banner.id = "banner";
    banner.effectConfig = &effect;
    Config::ArtifactsCatalog artifacts;
    artifacts.entries = {&banner};
    catalogs.ArtifactsCatalog = &artifacts;

    const TournamentModifiersModel none(player, {}, catalogs);
    const TournamentModifiersModel two(
        player, {New<ArmySizeLimitOverrideData>(7), New<ArmySizeLimitOverrideData>(5)}, catalogs);
    const auto limit = [&](const TournamentModifiersModel& modifiers, bool isUsingOpponentFormation = false)
    {
        return ArmySizeLimitModel(user, configurations, catalogs, player->Army, modifiers, isUsingOpponentFormation)
            .GetArmySizeLimit();
    };
    EXPECT_EQ(limit(none), 3);
    EXPECT_EQ(limit(two), 5) << "The last rule counts.";
    player->Army->Artifacts.Add(New<ArtifactData>());
    player->Army->Artifacts[0]->Id = "banner";
    EXPECT_EQ(limit(two), 6);
    EXPECT_EQ(limit(two, true), static_cast<int>(player->Army->Champions.size()));
}

TEST_F(ArmyModelsTest, TheLastDecksComeWithThePremiumBattlePass)
{
    ArmyDeckModel decks(player, battles, "arena");
    player->BattlePass = nullptr;
    EXPECT_FALSE(decks.IsDeckLocked(4));
    player->BattlePass = New<BattlePassData>();
    EXPECT_TRUE(decks.IsDeckLocked(3));
    EXPECT_FALSE(decks.IsDeckLocked(2));
    player->BattlePass->HasPremium = true;
    EXPECT_FALSE(decks.IsDeckLocked(3));
}

TEST_F(ArmyModelsTest, DecksKeepTheirArmies)
{
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, false);
    ArmyDeckModel decks(player, battles, "arena");
    decks.SaveSelectedDeckIndex(4);
    EXPECT_TRUE(decks.GetArmyDeck(4)->Champions.empty()) << "A missing deck is created when it is needed.";
    decks.SaveDeck();

    player->ArmyDecksRepository->ArmyDecks["guild"] = New<ArmyDeckData>();
    player->ArmyDecksRepository->ArmyDecks["guild"]->Decks.Add(New<ArmyData>());
    const std::string firstDeck = player->ArmyDecksRepository->SelectedId;
    EXPECT_THROW(SwitchToArmyDeck(*player, "unknown"), KeyNotFoundException);
    SwitchToArmyDeck(*player, "guild");
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_EQ(player->Army->Hero->Id, "captain") << "With a deck that has no hero, the previous hero stays.";

    SwitchToArmyDeck(*player, firstDeck);
    EXPECT_EQ(player->Army->Champions.size(), 2u);
    player->Army->RemoveAllChampions();
    EXPECT_EQ(decks.GetArmyDeck(4)->Champions.size(), 2u) << "The army on the board is a copy of the deck.";
}

TEST_F(ArmyModelsTest, TheDefenceOfTheFortressFollowsUpgrades)
{
    player->Social->Guilds = New<GuildsData>();
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, false);
    for (const char* id : {"warden", "duelist"})
        SetChampionLevel(*player, id, 2);
    SetHeroLevel(*player, "captain", 1);
    EXPECT_FALSE(IsFortressFormationOutdated(*player)) << "There is no saved formation.";
    SaveFortressDefenseCache(*player, Clone(player->Army));
    EXPECT_FALSE(IsFortressFormationOutdated(*player));

    SetChampionLevel(*player, "warden", 3);
    EXPECT_TRUE(IsFortressFormationOutdated(*player));
    EXPECT_EQ(GetFortressDefense(*player)->Champions[0]->Level, 3);
    EXPECT_TRUE(IsFortressFormationOutdated(*player)) << "Reading the formation does not save the new levels.";
}

TEST_F(ArmyModelsTest, AMirroredFormationIsTurnedAroundTheMiddle)
{
    const Ref<ArmyData> army = Testing::MakeArmy("captain", {"warden", "duelist"}, false);
    army->Champions[0]->Position = New<ChampionPositionData>(0, 0);
    army->Champions[1]->Position = New<ChampionPositionData>(3, 4);
    const Ref<ArmyData> mirrored = MirrorFormation(*army, *Simulation::TestArmies().AllBoards.At("arena"));
    EXPECT_EQ(PlacesOf(*mirrored), (std::vector<std::pair<int, int>>{{6, 9}, {3, 5}}));
    EXPECT_EQ(PlacesOf(*army), (std::vector<std::pair<int, int>>{{0, 0}, {3, 4}}));
}

}
