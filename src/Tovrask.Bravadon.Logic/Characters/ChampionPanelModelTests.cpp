#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionFilterModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CustomChampionsPanelModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// The player got the champions A, B, C and D, in this order. They all belong to one class.
class ChampionPanelModelTest : public SteppedTest
{
protected:
    static constexpr int CardsForFirstUpgrade = 4;
    static constexpr int HighestLevel = 3;

    ChampionPanelModelTest()
    {
        knights.Guid = "knights";
        specification.ClassSpecification = &knights;
        specification.OriginSpecification = &humans;
        catalogs.champions.entries.clear();
        for (size_t index = 0; index < champions.size(); ++index)
        {
            Config::ChampionCatalogEntry& champion = champions[index];
            champion.id = std::string(1, static_cast<char>('A' + index));
            champion.rarity = &catalogs.common;
            cards[index].id = champion.id + "Cards";
            champion.upgradeCurrency = &cards[index];
            champion.specificationConfig = &specification;
            catalogs.champions.entries.push_back(&champion);
            SetCards(champion.id, 0);
        }
        user.SetCurrentPlayer(player);
        for (const char* id : {"A", "B", "C", "D"})
            Obtain(id, 1);
    }

    void Obtain(const char* id, int level)
    {
        Advance(1);
        SetChampionLevel(*player, id, level);
        GetChampionData(*player, id).DetailsCheckedOn = DateTime::UtcNow();
    }

    void SetCards(const std::string& championId, int count)
    {
        player->Currencies[championId + "Cards"] = New<CurrencyValueData>(count, count, 0);
    }

    void MakeUpgradable(const char* championId) { SetCards(championId, CardsForFirstUpgrade); }

    // The champion counts as new, because the player has neither looked at it nor used it.
    void GiveNewChampion(const char* id) { SetChampionLevel(*player, id, 1); }

    void PlayBattle()
    {
        Advance(1);
        player->LastBattleOrMatchmakingDate = DateTime::UtcNow();
        Advance(1);
    }

    ChampionPanelModel MakePanel(bool hideUpgradable = false) const
    {
        return {user, catalogs, catalogs.heroUpgradePrices, hideUpgradable};
    }

    static std::string OrderOf(const IChampionPanelModel& panel)
    {
        std::string order;
        for (const ChampionPanelData& champion : panel.PanelChampions)
            order += champion.ChampionId();
        return order;
    }

    static std::string Filter(ChampionPanelModel& panel, ChampionFilterModel& filter)
    {
        panel.FilteredChampions = filter.GetChampionsEntries();
        panel.ReloadAndReorderChampionsList();
        return OrderOf(panel);
    }

    // For a tournament, the player gets champions on loan.
    void Lend(const char* championId, int stamina)
    {
        lentChampions->Champions.Add(New<ArmyCharacterData>(championId, /*level=*/0));
        tournament->ChampionsStamina[championId] = New<CharacterStaminaData>();
        tournament->ChampionsStamina.At(championId)->Current = stamina;
    }

    Testing::TestCatalogs catalogs;
    Simulation::ClassSpecification knights;
    Simulation::OriginSpecification humans;
    Simulation::ChampionSpecification specification;
    std::array<Config::ChampionCatalogEntry, 6> champions;
    std::array<Config::ChampionCurrencyCatalogEntry, 6> cards;
    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    UserContext user;
    const Ref<ArmyCollectionData> lentChampions = New<ArmyCollectionData>();
    const Ref<TournamentData> tournament = New<TournamentData>();
};

}

TEST_F(ChampionPanelModelTest, SortsByUpgradeThenLevelThenDate)
{
    EXPECT_EQ(OrderOf(MakePanel()), "DCBA") << "The player got A first and D last.";
    Obtain("B", /*level=*/2);
    EXPECT_EQ(OrderOf(MakePanel()), "BDCA") << "B has the highest level.";
    MakeUpgradable("A");
    EXPECT_EQ(OrderOf(MakePanel()), "ABDC");
}

TEST_F(ChampionPanelModelTest, UpgradesSinceTheLastBattleComeFirst)
{
    MakeUpgradable("A");
    ChampionPanelModel panel = MakePanel(); // stores when A has become upgradable
    PlayBattle();
    MakeUpgradable("B");
    panel.ReloadAndReorderChampionsList();
    EXPECT_EQ(OrderOf(panel), "BADC") << "Only B has become upgradable since the battle.";
}

TEST_F(ChampionPanelModelTest, TheHighestLevelIsNotUpgradable)
{
    Obtain("C", HighestLevel);
    SetCards("C", 99);
    const ChampionPanelModel panel = MakePanel();
    ASSERT_EQ(OrderOf(panel), "CDBA") << "C comes first, because the other champions have level 1.";
    EXPECT_TRUE(panel.PanelChampions[0].IsCharacterMaxLevel);
    EXPECT_FALSE(panel.PanelChampions[0].IsUpgradable);
}

TEST_F(ChampionPanelModelTest, NewChampionsComeFirstUntilTheyAreUsed)
{
    PlayBattle(); // Before the first battle, new champions have no special place.
    MakeUpgradable("A");
    GiveNewChampion("E");
    ChampionPanelModel panel = MakePanel();
    EXPECT_EQ(OrderOf(panel), "EADCB");
    EXPECT_TRUE(panel.PanelChampions[0].HasNewBadge);

    panel.SetChampionInteractedWithDate("E");
    EXPECT_FALSE(panel.PanelChampions[0].HasNewBadge);
    EXPECT_EQ(OrderOf(MakePanel()), "AEDCB") << "Now the upgradable champion comes first.";
}

TEST_F(ChampionPanelModelTest, AChampionWithKnownDetailsIsAlsoNew)
{
    PlayBattle(); // Before the first battle, new champions have no special place.
    MakeUpgradable("A");
    GetChampionData(*player, "E").DetailsCheckedOn = DateTime::UtcNow(); // The player does not have E yet.
    ObtainChampion(*player, Need(catalogs.champions.GetEntry("E")));
    const ChampionPanelModel panel = MakePanel();
    ASSERT_EQ(OrderOf(panel), "EADCB");
    EXPECT_TRUE(panel.PanelChampions[0].HasNewBadge);
}

TEST_F(ChampionPanelModelTest, ATournamentCanHideTheMarks)
{
    PlayBattle(); // Before the first battle, new champions have no special place.
    GiveNewChampion("E");
    MakeUpgradable("B");
    const ChampionPanelModel tournamentPanel = MakePanel(/*hideUpgradable=*/true);
    EXPECT_EQ(OrderOf(tournamentPanel), "EBDCA") << "The new and the upgradable champion still come first.";
    EXPECT_FALSE(tournamentPanel.PanelChampions[0].HasNewBadge);
    EXPECT_FALSE(tournamentPanel.PanelChampions[1].IsUpgradable);

    const ChampionPanelModel usualPanel = MakePanel();
    EXPECT_EQ(OrderOf(usualPanel), "EBDCA");
    EXPECT_TRUE(usualPanel.PanelChampions[0].HasNewBadge);
    EXPECT_TRUE(usualPanel.PanelChampions[1].IsUpgradable);
}

TEST_F(ChampionPanelModelTest, AnUpdateKeepsThePlaces)
{
    ChampionPanelModel panel = MakePanel();
    EXPECT_EQ(OrderOf(panel), "DCBA");

    MakeUpgradable("A");
    GiveNewChampion("E");
    GiveNewChampion("F");
    panel.UpdateChampionsInsidePanel();
    EXPECT_EQ(OrderOf(panel), "FEDCBA") << "Only the new champions come first.";
    EXPECT_TRUE(panel.PanelChampions[5].IsUpgradable) << "A is upgradable, but stays in the last place.";
}

TEST_F(ChampionPanelModelTest, FiltersByClassAndFavorites)
{
    ChampionPanelModel panel = MakePanel();
    ChampionFilterModel filter(panel, catalogs);
    EXPECT_TRUE(filter.IsChampionAmongFilteredItems("F")) << "Nothing is filtered yet.";

    filter.ActiveClassSpecificationFilterGuid = "knights";
    EXPECT_EQ(Filter(panel, filter), "DCBA") << "The player has four knights.";
    EXPECT_FALSE(filter.IsChampionAmongFilteredItems("F")) << "The player does not have this knight.";

    GetChampionData(*player, "C").IsFavorite = true;
    filter.IsFavoritesFilterActive = true;
    EXPECT_EQ(Filter(panel, filter), "C");

    filter.ActiveClassSpecificationFilterGuid = "mages";
    EXPECT_EQ(Filter(panel, filter), "") << "C is no mage.";
}

TEST_F(ChampionPanelModelTest, LentChampionsAreSortedByStamina)
{
    Lend("F", /*stamina=*/0);
    Lend("A", /*stamina=*/2);
    Lend("E", /*stamina=*/3);
    CustomChampionsPanelModel panel(lentChampions, user, catalogs.champions);
    player->Tournaments.Add(tournament); // Only the tournament contains the stamina.
    panel.UpdateChampionsInsidePanel();
    EXPECT_EQ(OrderOf(panel), "EAF");
}

TEST_F(ChampionPanelModelTest, LeavesOutUnknownLentChampions)
{
    Lend("removed by an update", /*stamina=*/1);
    Lend("A", /*stamina=*/1);
    CustomChampionsPanelModel panel(lentChampions, user, catalogs.champions);
    panel.UpdateChampionsInsidePanel();
    EXPECT_EQ(OrderOf(panel), "A");
}

TEST_F(ChampionPanelModelTest, ALentChampionWithoutStaminaCannotFight)
{
    Lend("F", /*stamina=*/0);
    Lend("A", /*stamina=*/2);
    const CustomChampionsPanelModel panel(lentChampions, user, catalogs.champions);
    EXPECT_TRUE(panel.CanPositionChampion("F")) << "Without a tournament, champions need no stamina.";

    player->Tournaments.Add(tournament);
    EXPECT_FALSE(panel.CanPositionChampion("F"));
    EXPECT_TRUE(panel.CanPositionChampion("A"));
}

}
