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

// The player got the champions A, B, C and D, in this order. They all belong to one class. The first upgrade costs 4
// cards. The highest level is 3.
class ChampionPanelModelTest : public SteppedTest
{
protected:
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

    static std::string Text(const IChampionPanelModel& panel)
    {
        std::string text;
        for (const ChampionPanelData& champion : panel.PanelChampions)
            text += champion.ChampionId();
        return text;
    }

    Testing::TestCatalogs catalogs;
    Simulation::ClassSpecification knights;
    Simulation::OriginSpecification humans;
    Simulation::ChampionSpecification specification;
    std::array<Config::ChampionCatalogEntry, 6> champions;
    std::array<Config::ChampionCurrencyCatalogEntry, 6> cards;
    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    UserContext user;
};

}

TEST_F(ChampionPanelModelTest, SortsByUpgradeThenLevelThenDate)
{
    EXPECT_EQ(Text(MakePanel()), "DCBA") << "The latest champions come first.";
    Obtain("B", 2);
    EXPECT_EQ(Text(MakePanel()), "BDCA") << "B has the highest level.";
    SetCards("A", 4);
    EXPECT_EQ(Text(MakePanel()), "ABDC") << "A is upgradable.";
}

TEST_F(ChampionPanelModelTest, UpgradesSinceTheLastBattleComeFirst)
{
    SetCards("A", 4);
    ChampionPanelModel panel = MakePanel(); // From now on, A is upgradable.
    PlayBattle();
    SetCards("B", 4);
    panel.ReloadAndReorderChampionsList();
    EXPECT_EQ(Text(panel), "BADC");
}

TEST_F(ChampionPanelModelTest, TheHighestLevelIsNotUpgradable)
{
    Obtain("C", 3);
    SetCards("C", 99);
    const ChampionPanelModel panel = MakePanel();
    EXPECT_EQ(Text(panel), "CDBA");
    EXPECT_TRUE(panel.PanelChampions[0].IsCharacterMaxLevel);
    EXPECT_FALSE(panel.PanelChampions[0].IsUpgradable);
}

TEST_F(ChampionPanelModelTest, NewChampionsComeFirstUntilTheyAreUsed)
{
    PlayBattle();
    SetCards("A", 4);
    // A champion counts as new when the player gets it, even if the player has already looked at its details.
    GetChampionData(*player, "E").DetailsCheckedOn = DateTime::UtcNow();
    ObtainChampion(*player, champions[4]);
    ChampionPanelModel panel = MakePanel();
    EXPECT_EQ(Text(panel), "EADCB");
    EXPECT_TRUE(panel.PanelChampions[0].HasNewBadge);

    panel.SetChampionInteractedWithDate("E");
    EXPECT_FALSE(panel.PanelChampions[0].HasNewBadge);
    EXPECT_EQ(Text(MakePanel()), "AEDCB") << "Now the upgradable champion comes first.";
}

TEST_F(ChampionPanelModelTest, ATournamentCanHideTheMarks)
{
    PlayBattle();
    SetCards("B", 4);
    SetChampionLevel(*player, "E", 1);
    const ChampionPanelModel panel = MakePanel(/*hideUpgradable=*/true);
    EXPECT_EQ(Text(panel), "EBDCA") << "The new and the upgradable champion still come first.";
    EXPECT_FALSE(panel.PanelChampions[0].HasNewBadge);
    EXPECT_FALSE(panel.PanelChampions[1].IsUpgradable);
}

TEST_F(ChampionPanelModelTest, AnUpdateKeepsThePlaces)
{
    ChampionPanelModel panel = MakePanel();
    SetCards("A", 4);
    SetChampionLevel(*player, "E", 1);
    SetChampionLevel(*player, "F", 1);
    panel.UpdateChampionsInsidePanel();
    EXPECT_EQ(Text(panel), "FEDCBA");
    EXPECT_TRUE(panel.PanelChampions[5].IsUpgradable) << "A is upgradable, but stays in the last place.";
}

TEST_F(ChampionPanelModelTest, FiltersByClassAndFavorites)
{
    ChampionPanelModel panel = MakePanel();
    ChampionFilterModel filter(panel, catalogs);
    const auto filtered = [&]
    {
        panel.FilteredChampions = filter.GetChampionsEntries();
        panel.ReloadAndReorderChampionsList();
        return Text(panel);
    };
    EXPECT_TRUE(filter.IsChampionAmongFilteredItems("F")) << "Nothing is filtered yet.";

    filter.ActiveClassSpecificationFilterGuid = "knights";
    EXPECT_EQ(filtered(), "DCBA");
    GetChampionData(*player, "C").IsFavorite = true;
    filter.IsFavoritesFilterActive = true;
    EXPECT_EQ(filtered(), "C");
    EXPECT_FALSE(filter.IsChampionAmongFilteredItems("F"));
    filter.ActiveClassSpecificationFilterGuid = "mages";
    EXPECT_EQ(filtered(), "");
}

TEST_F(ChampionPanelModelTest, LentChampionsAreSortedByStamina)
{
    const auto collection = New<ArmyCollectionData>();
    const auto tournament = New<TournamentData>();
    const std::pair<const char*, int> lentChampions[] = {{"F", 0}, {"removed by an update", 1}, {"A", 2}, {"E", 3}};
    for (const auto& [id, stamina] : lentChampions)
    {
        collection->Champions.Add(New<ArmyCharacterData>(id, /*level=*/0));
        tournament->ChampionsStamina[id] = New<CharacterStaminaData>();
        tournament->ChampionsStamina[id]->Current = stamina;
    }
    CustomChampionsPanelModel panel(collection, user, catalogs.champions);
    EXPECT_TRUE(panel.CanPositionChampion("F")) << "Without a tournament, champions need no stamina.";

    player->Tournaments.Add(tournament);
    panel.UpdateChampionsInsidePanel();
    EXPECT_EQ(Text(panel), "EAF");
    EXPECT_FALSE(panel.CanPositionChampion("F")) << "This champion is too tired.";
    EXPECT_TRUE(panel.CanPositionChampion("A"));
}

}
