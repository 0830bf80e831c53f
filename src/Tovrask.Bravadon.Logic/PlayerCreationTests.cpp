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

TEST_F(NewPlayerTest, StartsInTheFirstLeague)
{
    EXPECT_EQ(player->User->Name, "Ann");
    EXPECT_EQ(player->SelectedTournamentTypeId, "classic");
    EXPECT_EQ(player->ArmyDecks()->Decks.size(), 3u);
    EXPECT_TRUE(player->Settings->MusicEnabled);
    EXPECT_EQ(player->Settings->Quality->QualitySettingsType, Data::QualitySettingsType::Medium);

    EXPECT_EQ(player->League->ActiveLeagueId, "EmpireLeague");
    EXPECT_EQ(player->League->LeagueEndPrestigePoints, 49);
    EXPECT_EQ(GetEquippedAvatarId(*player), "Portrait");
    EXPECT_EQ(GetCurrencyBalance(*player, "Coins"), 100);
    EXPECT_THROW(GetCurrencyBalance(*player, "Gone"), ArgumentException);
    EXPECT_EQ(GetHeroLevel(*player, "King"), 2);
    EXPECT_FALSE(IsChampionUnlocked(*player, "Knight"));
    EXPECT_EQ(GetUnlockedArmySize(*player, catalogs, catalogs.milestones), 3);
}

TEST_F(NewPlayerTest, ClimbsWithPrestigePoints)
{
    player->Currencies.At("Prestige")->SetBalance(60);
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "UndeadLeague");
    EXPECT_EQ(player->League->LeagueStartPrestigePoints, 50);
    EXPECT_TRUE(IsChampionUnlocked(*player, "Knight"));
    EXPECT_FALSE(IsChampionObtained(*player, "Knight"));
    EXPECT_EQ(GetEquippedAvatarId(*player), "Portrait");
    EXPECT_TRUE(IsAvatarNew(*player, "Mask"));

    // A player who went back to a lower league stays there until the game starts again.
    UnlockLeague(*player, catalogs.empire, catalogs.progression, true, false);
    UnlockPendingLeaguesIfNeeded(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "EmpireLeague");
    UnlockPendingLeagues(*player, catalogs.progression);
    EXPECT_EQ(player->League->ActiveLeagueId, "UndeadLeague");
    EXPECT_EQ(player->League->UnlockedLeagues.size(), 2u);

    ObtainUnlockablesFromLeague(*player, "UndeadLeague", catalogs.milestones);
    ObtainUnlockablesFromLeague(*player, "UndeadLeague", catalogs.milestones);
    EXPECT_EQ(player->League->ObtainedHashRewards.size(), 1u);
}

TEST_F(NewPlayerTest, RaisesHeroesToTheirStartingLevelForTheirCards)
{
    // the credit of the hero's cards before the upgrade, then their balance and credit after the upgrade
    const std::tuple<int, int, int> cases[] = {{10, 6, 10}, {3, 0, 4}};
    for (const auto& [credit, balance, creditAfter] : cases)
    {
        SetHeroLevel(*player, "King", 1);
        player->Currencies["KingCards"] = New<Data::CurrencyValueData>(1, credit, 0);
        AdjustHeroLevel(*player, catalogs.king, catalogs.heroUpgradePrices);
        EXPECT_EQ(GetHeroLevel(*player, "King"), 2);
        EXPECT_EQ(player->Currencies.At("KingCards")->Balance, balance);
        EXPECT_EQ(player->Currencies.At("KingCards")->CumulativeCredit, creditAfter);
        EXPECT_EQ(player->Currencies.At("KingCards")->CumulativeDebit, 4);
    }
}

TEST_F(NewPlayerTest, KnowsLevelsInAllOwnArmies)
{
    ObtainChampion(*player, catalogs.knight);
    EXPECT_EQ(player->NewChampionsQueue, std::vector<std::string>{"Knight"});

    const auto champion = New<Data::PlacedChampionData>("Knight", 0);
    const auto hero = New<Data::HeroData>("King", 3);
    player->Army->Champions = {champion};
    player->Army->Hero = hero;
    const auto lent = New<Data::ArmyDeckData>();
    lent->IsCustomCollection = true;
    lent->Decks = {Clone(player->Army)};
    player->ArmyDecksRepository->ArmyDecks["lent"] = lent;
    player->ArmyDecks()->Decks[0] = Clone(player->Army);

    SetChampionLevel(*player, "Knight", 5);
    SetHeroLevel(*player, "King", 1);
    EXPECT_EQ(player->Army->Champions[0]->Level, 5);
    EXPECT_EQ(player->Army->Hero->Level, 3);
    EXPECT_EQ(player->ArmyDecks()->Decks[0]->Champions[0]->Level, 5);
    EXPECT_EQ(player->ArmyDecks()->Decks[0]->Hero->Level, 1);
    EXPECT_EQ(lent->Decks[0]->Champions[0]->Level, 0);

    player->ArmyDecksRepository->SelectedId = "lent";
    SetChampionLevel(*player, "Knight", 6);
    UpgradeHero(*player, "King");
    EXPECT_EQ(player->Army->Champions[0]->Level, 5) << "The level of a lent champion does not change.";
    EXPECT_EQ(player->Army->Hero->Level, 3) << "The level of a lent hero does not change.";
    player->ArmyDecksRepository->SelectedId = "main";

    SetPlayerData(*player, catalogs);
    EXPECT_EQ(player->Army->Hero->MaxHealth, 3000);
    EXPECT_EQ(lent->Decks[0]->Hero->MaxHealth, 3000);
    EXPECT_EQ(player->ArmyDecks()->Decks[0]->Hero->MaxHealth, 2000);
}

TEST(PlayerName, ComesFromTheGameServicesOrTheDevice)
{
    EXPECT_EQ(GenerateDefaultPlayerName("Ann", "Player", "3f2a99"), "Ann");
    EXPECT_EQ(GenerateDefaultPlayerName("", "Player", "3f2a99"), "Player 3F2A");
}

}
