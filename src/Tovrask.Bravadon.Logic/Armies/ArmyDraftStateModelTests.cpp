#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// Two friends draw five champions each for a duel of two battles. The player has 30 gems to draw again.
class ArmyDraftStateModelTest : public testing::Test
{
protected:
    static constexpr size_t ArmySize = 5;
    static constexpr int Battles = 2;

    ArmyDraftStateModelTest()
    {
        common.id = "CommonRarity";
        for (Config::ChampionCatalogEntry& champion : catalogs.champions.entries)
            champion.rarity = &common;
        config.numberOfChampions = ArmySize;
        config.numberOfHeroes = 1;
        stamina.ChampionsStaminaConfig->StaminaFactor = 1;
        stamina.ChampionsStaminaConfig->MaxStaminaPerUnit = 9;
        stamina.ChampionsStaminaConfig->RarityWeights = {{"CommonRarity", 1}};

        gems.id = "gems";
        player->Currencies["gems"] = New<CurrencyValueData>(30, 30, 0);
        user.SetCurrentPlayer(player);
    }

    ArmyDraftStateModel Draw(int seed = 7)
    {
        const RerollModel reroll(banker, &gems, /*price=*/10, /*isFirstFree=*/true);
        return {catalogs, config, reroll, stamina, seed};
    }

    Testing::BattleCatalogs catalogs;
    Config::RaritiesCatalogEntry common;
    Config::CurrencyCatalogEntry gems;
    Config::ArmyDraftConfig config;
    const StaminaTournamentArgs stamina{
        .ChampionsStaminaConfig = New<BackendConfigs::ChampionsStaminaConfig>(),
        .MaxNumberOfBattles = Battles,
        .ArmySize = ArmySize,
    };
    const Ref<PlayerUserData> player = New<PlayerUserData>();
    UserContext user;
    Banker banker{user};
};

}

TEST_F(ArmyDraftStateModelTest, TheSameSeedGivesTheSameArmy)
{
    const Ref<ArmyCollectionData> army = Draw(/*seed=*/1).ArmyCollectionData();
    EXPECT_EQ(army->Champions.size(), ArmySize);
    EXPECT_TRUE(AreEqual(army.Get(), Draw(/*seed=*/1).ArmyCollectionData().Get()));
    EXPECT_FALSE(AreEqual(army.Get(), Draw(/*seed=*/2).ArmyCollectionData().Get()));
}

TEST_F(ArmyDraftStateModelTest, StaminaIsEnoughForAllBattles)
{
    const Ref<ArmyCollectionData> army = Draw().ArmyCollectionData();
    ASSERT_EQ(army->Champions.size(), ArmySize);
    for (const Ref<ArmyCharacterData>& champion : army->Champions)
        EXPECT_EQ(champion->StaminaData->Current, Battles) << "All five champions can fight in both battles.";
}

TEST_F(ArmyDraftStateModelTest, EachRerollCostsMore)
{
    ArmyDraftStateModel draft = Draw();
    std::vector<int> balances; // The player begins with 30 gems.
    while (draft.TryRerollChampions())
        balances.push_back(player->Currencies.At("gems")->Balance);
    EXPECT_EQ(balances, (std::vector{30, 20, 0})) << "The first reroll is free. The others cost 10 and 20 gems.";
    EXPECT_FALSE(draft.CanReroll());
}

TEST_F(ArmyDraftStateModelTest, ARerollGivesOtherChampions)
{
    ArmyDraftStateModel draft = Draw();
    const Ref<ArmyCollectionData> firstArmy = Clone(draft.ArmyCollectionData());
    EXPECT_TRUE(draft.TryRerollChampions());
    EXPECT_FALSE(AreEqual(firstArmy.Get(), draft.ArmyCollectionData().Get()));
}

}
