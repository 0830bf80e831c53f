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

// Two friends draw five champions each for a duel. The player has 30 gems to draw again.
class ArmyDraftStateModelTest : public testing::Test
{
protected:
    ArmyDraftStateModelTest()
    {
        common.id = "CommonRarity";
        for (Config::ChampionCatalogEntry& champion : catalogs.champions.entries)
            champion.rarity = &common;
        config.numberOfChampions = 5;
        config.numberOfHeroes = 1;
        stamina.ChampionsStaminaConfig->StaminaFactor = 1;
        stamina.ChampionsStaminaConfig->MaxStaminaPerUnit = 9;
        stamina.ChampionsStaminaConfig->RarityWeights = {{"CommonRarity", 1}};

        gems.id = "gems";
        player->Currencies["gems"] = New<CurrencyValueData>(30, 30, 0);
        user.SetCurrentPlayer(player);
    }

    ArmyDraftStateModel Draw()
    {
        const RerollModel reroll(banker, &gems, /*price=*/10, /*isFirstFree=*/true);
        return {catalogs, config, reroll, stamina, /*randomSeed=*/7};
    }

    Testing::BattleCatalogs catalogs;
    Config::RaritiesCatalogEntry common;
    Config::CurrencyCatalogEntry gems;
    Config::ArmyDraftConfig config;
    const StaminaTournamentArgs stamina{
        .ChampionsStaminaConfig = New<BackendConfigs::ChampionsStaminaConfig>(),
        .MaxNumberOfBattles = 2,
        .ArmySize = 5,
    };
    const Ref<PlayerUserData> player = New<PlayerUserData>();
    UserContext user;
    Banker banker{user};
};

}

TEST_F(ArmyDraftStateModelTest, TheSameSeedGivesTheSameArmy)
{
    const Ref<ArmyCollectionData> army = Draw().ArmyCollectionData();
    EXPECT_EQ(army->Champions.size(), 5u);
    EXPECT_TRUE(AreEqual(army.Get(), Draw().ArmyCollectionData().Get()));
}

TEST_F(ArmyDraftStateModelTest, StaminaIsEnoughForAllBattles)
{
    const Ref<ArmyCollectionData> army = Draw().ArmyCollectionData();
    ASSERT_EQ(army->Champions.size(), 5u);
    for (const Ref<ArmyCharacterData>& champion : army->Champions)
        EXPECT_EQ(champion->StaminaData->Current, 2) << "All five champions can fight in both battles.";
}

TEST_F(ArmyDraftStateModelTest, EachRerollCostsMore)
{
    ArmyDraftStateModel draft = Draw();
    const Ref<ArmyCollectionData> firstArmy = Clone(draft.ArmyCollectionData());
    std::vector<int> balances;
    while (draft.TryRerollChampions())
        balances.push_back(player->Currencies.At("gems")->Balance);
    EXPECT_EQ(balances, (std::vector{30, 20, 0})) << "The first reroll is free. The others cost 10 and 20 gems.";
    EXPECT_FALSE(draft.CanReroll());
    EXPECT_FALSE(AreEqual(firstArmy.Get(), draft.ArmyCollectionData().Get())) << "The champions are others now.";
}

}
