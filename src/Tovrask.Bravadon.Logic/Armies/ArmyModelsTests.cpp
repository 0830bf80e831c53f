#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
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
    // A tournament can have its own deck. This deck has neither champions nor a hero.
    void AddEmptyDeck(const char* id) const
    {
        const auto deck = New<ArmyDeckData>();
        deck->Decks.Add(New<ArmyData>());
        player->ArmyDecksRepository->ArmyDecks[id] = deck;
    }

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

// Players begin with an army of at most three champions. A banner allows one more champion.
class ArmySizeLimitTest : public ArmyModelsTest
{
protected:
    ArmySizeLimitTest()
    {
        configurations.CdnItemConfigs = New<BackendConfigs::CdnItemConfigs>();
        configurations.CdnItemConfigs->LeagueIntermediateMilestonesList = catalogs.milestones.GetAllMilestones();
        user.SetCurrentPlayer(player);

        effect.armyLimitModifier = 1;
        banner.id = "banner";
        banner.effectConfig = &effect;
        artifacts.entries = {&banner};
        catalogs.ArtifactsCatalog = &artifacts;
    }

    int GetLimit(const List<Ref<TournamentModifierData>>& tournamentRules, bool isUsingOpponentFormation = false) const
    {
        const TournamentModifiersModel modifiers(player, tournamentRules, catalogs);
        return ArmySizeLimitModel(user, configurations, catalogs, player->Army, modifiers, isUsingOpponentFormation)
            .GetArmySizeLimit();
    }

    const Testing::TestStartupConfig authored;
    ApplicationConfigurations configurations{authored};
    UserContext user;
    Config::IncreaseArmyLimitArtifactConfig effect;
    Config::ArtifactsCatalogEntry banner;
    Config::ArtifactsCatalog artifacts;
};

}

TEST_F(ArmyModelsTest, AnArmyFitsOntoASmallerBoard)
{
    // The board has 5 columns. Its lower half has 4 rows. The army may have three champions, so the lancer is left out.
    const Simulation::BoardSpecification& smallBoard = *Simulation::TestArmies().AllBoards.At("small");
    const Ref<ArmyData> army =
        Testing::MakeArmy("captain", {"warden", "duelist", "archer", "lancer"}, /*isUpper=*/false);
    army->Champions[0]->Position = New<ChampionPositionData>(6, 4);
    army->Champions[1]->Position = New<ChampionPositionData>(1, 8);
    army->Champions[2]->Position = New<ChampionPositionData>(4, 3);
    ArmySizeAndPositionAdjuster::AdjustArmy(smallBoard, *army, /*newSize=*/3, *battles.ChampionsCatalog);

    const std::vector<std::pair<int, int>> places = {
        {4, 3}, // (6, 4) is outside of the board, so the warden moves to the nearest corner.
        {1, 3}, // (1, 8) is far above the lower half, so the duelist moves to the usual tile of duelists.
        {3, 3}, // (4, 3) is already taken by the warden, so the archer moves to the next tile.
    };
    EXPECT_EQ(PlacesOf(*army), places);
}

TEST_F(ArmySizeLimitTest, PrestigeRaisesTheLimit)
{
    EXPECT_EQ(GetLimit({}), 3) << "Each player begins with this limit.";
    player->Currencies.At("Prestige")->SetBalance(100);
    EXPECT_EQ(GetLimit({}), 4) << "100 prestige points allow another champion.";
}

TEST_F(ArmySizeLimitTest, TheLastRuleOfTheTournamentCounts)
{
    const auto atMostFive = New<ArmySizeLimitOverrideData>(5);
    const auto atMostSeven = New<ArmySizeLimitOverrideData>(7);
    EXPECT_EQ(GetLimit({atMostSeven, atMostFive}), 5);
    EXPECT_EQ(GetLimit({atMostFive, atMostSeven}), 7);
}

TEST_F(ArmySizeLimitTest, AnArtifactRaisesTheLimitOfTheTournament)
{
    player->Army->Artifacts.Add(New<ArtifactData>("banner", /*count=*/1)); // allows one more champion
    EXPECT_EQ(GetLimit({New<ArmySizeLimitOverrideData>(5)}), 5 + 1);
}

TEST_F(ArmySizeLimitTest, TheOpponentsFormationIgnoresAllLimits)
{
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, /*isUpper=*/false);
    player->Army->Artifacts.Add(New<ArtifactData>("banner", /*count=*/1)); // allows one more champion
    const auto atMostFive = New<ArmySizeLimitOverrideData>(5);
    EXPECT_EQ(GetLimit({atMostFive}), 5 + 1) << "The player's own formation has this limit.";
    EXPECT_EQ(GetLimit({atMostFive}, /*isUsingOpponentFormation=*/true), 2)
        << "If the army is the opponent's formation, it keeps its two champions.";
}

TEST_F(ArmyModelsTest, TheLastDecksNeedThePremiumBattlePass)
{
    constexpr int LastFreeDeck = 2;
    constexpr int FirstPremiumDeck = 3;
    const ArmyDeckModel decks(player, battles, "arena");
    player->BattlePass = New<BattlePassData>();
    EXPECT_FALSE(decks.IsDeckLocked(LastFreeDeck));
    EXPECT_TRUE(decks.IsDeckLocked(FirstPremiumDeck));
    player->BattlePass->HasPremium = true;
    EXPECT_FALSE(decks.IsDeckLocked(FirstPremiumDeck));

    player->BattlePass = nullptr;
    EXPECT_FALSE(decks.IsDeckLocked(FirstPremiumDeck)) << "While there is no battle pass, all decks are open.";
}

TEST_F(ArmyModelsTest, MissingDecksAreCreated)
{
    const ArmyDeckModel decks(player, battles, "arena");
    EXPECT_EQ(player->ArmyDecks()->Decks.size(), 3u) << "A new player has three decks.";
    EXPECT_TRUE(decks.GetArmyDeck(4)->Champions.empty());
    EXPECT_EQ(player->ArmyDecks()->Decks.size(), 5u);
}

TEST_F(ArmyModelsTest, ASavedDeckIsACopyOfTheArmy)
{
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, /*isUpper=*/false);
    ArmyDeckModel decks(player, battles, "arena");
    decks.SaveDeck();
    player->Army->RemoveAllChampions();
    EXPECT_EQ(decks.GetArmyDeck(decks.GetCurrentlyActiveDeckIndex())->Champions.size(), 2u);
}

TEST_F(ArmyModelsTest, ADeckKeepsItsArmyWhileAnotherDeckIsUsed)
{
    constexpr int LastDeck = 4;
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, /*isUpper=*/false);
    ArmyDeckModel decks(player, battles, "arena");
    decks.GetArmyDeck(LastDeck); // creates the deck
    decks.SaveSelectedDeckIndex(LastDeck);
    decks.SaveDeck();

    const std::string ownDecks = player->ArmyDecksRepository->SelectedId;
    AddEmptyDeck("tournament");
    SwitchToArmyDeck(*player, "tournament");
    EXPECT_TRUE(player->Army->Champions.empty());

    SwitchToArmyDeck(*player, ownDecks);
    EXPECT_EQ(player->Army->Champions.size(), 2u);
    player->Army->RemoveAllChampions();
    EXPECT_EQ(decks.GetArmyDeck(LastDeck)->Champions.size(), 2u) << "The army on the board is a copy of the deck.";
}

TEST_F(ArmyModelsTest, TheHeroStaysIfADeckHasNone)
{
    player->Army = Testing::MakeArmy("captain", {"warden"}, /*isUpper=*/false);
    AddEmptyDeck("tournament");
    SwitchToArmyDeck(*player, "tournament");
    EXPECT_TRUE(player->Army->Champions.empty());
    EXPECT_EQ(player->Army->Hero->Id, "captain");
}

TEST_F(ArmyModelsTest, AnUnknownDeckCannotBeSelected)
{
    const std::string selected = player->ArmyDecksRepository->SelectedId;
    EXPECT_THROW(SwitchToArmyDeck(*player, "unknown"), KeyNotFoundException);
    EXPECT_EQ(player->ArmyDecksRepository->SelectedId, selected);
}

TEST_F(ArmyModelsTest, TheDefenceOfTheFortressFollowsUpgrades)
{
    player->Social->Guilds = New<GuildsData>();
    player->Army = Testing::MakeArmy("captain", {"warden", "duelist"}, /*isUpper=*/false);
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
    const Simulation::BoardSpecification& board = *Simulation::TestArmies().AllBoards.At("arena"); // 7 x 10 tiles
    const Ref<ArmyData> army = Testing::MakeArmy("captain", {"warden", "duelist"}, /*isUpper=*/false);
    army->Champions[0]->Position = New<ChampionPositionData>(0, 0); // a corner
    army->Champions[1]->Position = New<ChampionPositionData>(3, 4); // next to the middle
    const Ref<ArmyData> mirrored = MirrorFormation(*army, board);
    EXPECT_EQ(PlacesOf(*mirrored), (std::vector<std::pair<int, int>>{{6, 9}, {3, 5}}));
    EXPECT_EQ(PlacesOf(*army), (std::vector<std::pair<int, int>>{{0, 0}, {3, 4}}))
        << "The army itself does not change.";
}

}
