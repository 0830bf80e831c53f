#include "Tovrask.Bravadon.Logic/PlayerCreation.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"

namespace Tovrask::Bravadon::Logic
{

class NewPlayerTest : public SteppedTest
{
protected:
    const Testing::TestCatalogs catalogs;
    const Ref<Data::PlayerUserData> player = CreatePlayer("Ann", "2.0.0", catalogs.progression);
};

TEST_F(NewPlayerTest, HasANameAndDefaults)
{
    const Ref<Data::PlayerUserData> ann = CreatePlayer("Ann", /*appVersion=*/"2.0.0", catalogs.progression);
    EXPECT_EQ(ann->User->Name, "Ann");
    EXPECT_EQ(ann->SelectedTournamentTypeId, catalogs.classic.id);
    EXPECT_EQ(ann->ArmyDecks()->Decks.size(), 3u);
    EXPECT_TRUE(ann->Settings->MusicEnabled);
    EXPECT_EQ(ann->Settings->Quality->QualitySettingsType, Data::QualitySettingsType::Medium);
}

TEST_F(NewPlayerTest, StartsInTheFirstLeague)
{
    EXPECT_EQ(player->League->ActiveLeagueId, "EmpireLeague");
    EXPECT_EQ(player->League->LeagueEndPrestigePoints, 49) << "The second league begins at 50 points.";
}

// The first league gives a portrait, the king and an army of three champions. The second league gives the knight.
TEST_F(NewPlayerTest, HasOnlyTheRewardsOfTheFirstLeague)
{
    EXPECT_EQ(GetEquippedAvatarId(*player), "Portrait");
    EXPECT_EQ(GetHeroLevel(*player, "King"), 2) << "This is the starting level of the king.";
    EXPECT_EQ(GetUnlockedArmySize(*player, catalogs, catalogs.milestones), 3);
    EXPECT_FALSE(IsChampionUnlocked(*player, "Knight"));
}

TEST_F(NewPlayerTest, HasTheStartingBalances)
{
    ASSERT_GT(catalogs.coins.startingBalance, 0);
    EXPECT_EQ(GetCurrencyBalance(*player, "Coins"), catalogs.coins.startingBalance);
}

TEST_F(NewPlayerTest, HasNoBalanceOfUnknownCurrencies)
{
    EXPECT_THROW(GetCurrencyBalance(*player, "UnknownCurrency"), ArgumentException);
}

TEST_F(NewPlayerTest, PrestigePointsUnlockTheNextLeague)
{
    player->Currencies.At("Prestige")->SetBalance(60); // The second league begins at 50 points.
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "UndeadLeague");
    EXPECT_EQ(player->League->LeagueStartPrestigePoints, 50);
}

// The second league begins at 50 prestige points, and unlocks the knight at 60. It also gives the avatar "Mask".
TEST_F(NewPlayerTest, TheNextLeagueGivesItsRewards)
{
    player->Currencies.At("Prestige")->SetBalance(60);
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_TRUE(IsChampionUnlocked(*player, "Knight"));
    EXPECT_FALSE(IsChampionObtained(*player, "Knight")) << "The player must still win the knight.";
    EXPECT_TRUE(IsAvatarNew(*player, "Mask"));
    EXPECT_EQ(GetEquippedAvatarId(*player), "Portrait") << "The player still wears the avatar of the first league.";
}

TEST_F(NewPlayerTest, MayReturnToALowerLeague)
{
    player->Currencies.At("Prestige")->SetBalance(60); // The second league begins at 50 points.
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "UndeadLeague");

    // The player goes back to the first league.
    UnlockLeague(
        *player, catalogs.empire, catalogs.progression, /*setActive=*/true, /*showShopOfferNotification=*/false);
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "EmpireLeague");

    // When the game starts again, the highest league becomes active.
    UnlockPendingLeagues(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "UndeadLeague");
    EXPECT_EQ(player->League->UnlockedLeagues.size(), 2u);
}

TEST_F(NewPlayerTest, ObtainsEachUnlockableOnce)
{
    ObtainUnlockablesFromLeague(*player, "UndeadLeague", catalogs.milestones);
    ObtainUnlockablesFromLeague(*player, "UndeadLeague", catalogs.milestones);
    EXPECT_EQ(player->League->ObtainedHashRewards.size(), 1u) << "This league has one unlockable, a larger army.";
}

// The king starts at level 2, which costs 4 of his cards.
TEST_F(NewPlayerTest, TheStartingLevelOfAHeroCostsCards)
{
    struct Case
    {
        const char* name;
        int receivedCards;
        int cardsLeft;
        int receivedCardsAfterwards;
    };
    const Case cases[] = {
        {"enough cards", 10, 6, 10},
        {"the missing card is a present", 3, 0, 4},
    };
    for (const auto& [name, receivedCards, cardsLeft, receivedCardsAfterwards] : cases)
    {
        SetHeroLevel(*player, "King", 1);
        // The old balance is ignored. The new balance is calculated from the received cards.
        player->Currencies["KingCards"] =
            New<Data::CurrencyValueData>(/*balance=*/1, receivedCards, /*cumulativeDebit=*/0);
        AdjustHeroLevel(*player, catalogs.king, catalogs.heroUpgradePrices);
        EXPECT_EQ(GetHeroLevel(*player, "King"), 2) << name;
        EXPECT_EQ(player->Currencies.At("KingCards")->Balance, cardsLeft) << name;
        EXPECT_EQ(player->Currencies.At("KingCards")->CumulativeCredit, receivedCardsAfterwards) << name;
        EXPECT_EQ(player->Currencies.At("KingCards")->CumulativeDebit, 4) << name;
    }
}

TEST_F(NewPlayerTest, AnObtainedChampionIsNew)
{
    ObtainChampion(*player, catalogs.knight);
    EXPECT_EQ(player->NewChampionsQueue, std::vector<std::string>{"Knight"});
}

// The army on the board, a saved army and a lent army each contain a king and a knight.
class ArmyLevelsTest : public NewPlayerTest
{
protected:
    ArmyLevelsTest()
    {
        player->ArmyDecks()->Decks[0] = savedArmy;
        const auto lentArmies = New<Data::ArmyDeckData>();
        lentArmies->IsCustomCollection = true;
        lentArmies->Decks = {lentArmy};
        player->ArmyDecksRepository->ArmyDecks["lent"] = lentArmies;
        player->Army = boardArmy;
        ObtainChampion(*player, catalogs.knight);
    }

    static constexpr int OldKingLevel = 2;
    static constexpr int OldKnightLevel = 1;

    static Ref<Data::ArmyData> MakeArmy()
    {
        const auto army = New<Data::ArmyData>();
        army->Hero = New<Data::HeroData>("King", OldKingLevel);
        army->Champions = {New<Data::PlacedChampionData>("Knight", OldKnightLevel)};
        return army;
    }

    const Ref<Data::ArmyData> boardArmy = MakeArmy();
    const Ref<Data::ArmyData> savedArmy = MakeArmy();
    const Ref<Data::ArmyData> lentArmy = MakeArmy();
};

TEST_F(ArmyLevelsTest, LevelsOfChampionsChangeInAllOwnArmies)
{
    SetChampionLevel(*player, "Knight", 5);
    EXPECT_EQ(boardArmy->Champions[0]->Level, 5);
    EXPECT_EQ(savedArmy->Champions[0]->Level, 5);
    EXPECT_EQ(lentArmy->Champions[0]->Level, OldKnightLevel);
}

TEST_F(ArmyLevelsTest, OnlyUpgradesChangeTheHeroOnTheBoard)
{
    SetHeroLevel(*player, "King", 3);
    EXPECT_EQ(savedArmy->Hero->Level, 3);
    EXPECT_EQ(lentArmy->Hero->Level, OldKingLevel);
    EXPECT_EQ(boardArmy->Hero->Level, OldKingLevel);

    UpgradeHero(*player, "King");
    EXPECT_EQ(boardArmy->Hero->Level, 4) << "The upgrade raises the king's level from 3 to 4.";
}

TEST_F(ArmyLevelsTest, ALentArmyKeepsItsLevels)
{
    player->ArmyDecksRepository->SelectedId = "lent"; // So the army on the board is also lent.
    SetChampionLevel(*player, "Knight", 5);
    UpgradeHero(*player, "King");
    EXPECT_EQ(boardArmy->Champions[0]->Level, OldKnightLevel);
    EXPECT_EQ(boardArmy->Hero->Level, OldKingLevel);
}

TEST_F(ArmyLevelsTest, AllHeroesGetTheirMaximumHealth)
{
    boardArmy->Hero->Level = 1;
    savedArmy->Hero->Level = 2;
    lentArmy->Hero->Level = 3;
    SetPlayerData(*player, catalogs); // The king has 1000 points of health for each level.
    EXPECT_EQ(boardArmy->Hero->MaxHealth, 1000);
    EXPECT_EQ(savedArmy->Hero->MaxHealth, 2000);
    EXPECT_EQ(lentArmy->Hero->MaxHealth, 3000);
}

TEST(PlayerName, ComesFromTheGameServicesOrTheDevice)
{
    const std::string deviceId = "3f2a99";
    EXPECT_EQ(GenerateDefaultPlayerName(/*gameServicesName=*/"Ann", "Player", deviceId), "Ann");
    EXPECT_EQ(GenerateDefaultPlayerName(/*gameServicesName=*/"", "Player", deviceId), "Player 3F2A")
        << "The name contains the first four characters of the device's id.";
}

}
