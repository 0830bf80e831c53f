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

using namespace Data;

TEST(ArmyDraftStateModel, FriendsDrawTheSameAndMayDrawAgainForMoney)
{
    Testing::BattleCatalogs catalogs;
    Config::RaritiesCatalogEntry common;
    common.id = "CommonRarity";
    for (Config::ChampionCatalogEntry& champion : catalogs.champions.entries)
        champion.rarity = &common;
    Config::CurrencyCatalogEntry gems;
    gems.id = "gems";
    const auto player = New<PlayerUserData>();
    player->Currencies["gems"] = New<CurrencyValueData>(30, 30, 0);
    UserContext user;
    user.SetCurrentPlayer(player);
    Banker banker(user);

    Config::ArmyDraftConfig config;
    config.numberOfChampions = 5;
    config.championsLevel = 3;
    config.numberOfHeroes = 1;
    const StaminaTournamentArgs stamina{New<BackendConfigs::ChampionsStaminaConfig>(), 2, 5};
    stamina.ChampionsStaminaConfig->StaminaFactor = 1;
    stamina.ChampionsStaminaConfig->MaxStaminaPerUnit = 9;
    stamina.ChampionsStaminaConfig->RarityWeights = {{"CommonRarity", 1}};

    const auto draw = [&]
    { return ArmyDraftStateModel(catalogs, config, RerollModel(banker, &gems, 10, true), stamina, 7); };
    ArmyDraftStateModel draft = draw();
    const Ref<ArmyCollectionData> first = Clone(draft.ArmyCollectionData());
    EXPECT_TRUE(AreEqual(first.Get(), draw().ArmyCollectionData().Get()));
    EXPECT_EQ(first->Champions.size(), 5u);
    EXPECT_EQ(first->Champions[4]->StaminaData->Current, 2);

    std::vector<int> balances;
    while (draft.TryRerollChampions())
        balances.push_back(player->Currencies.At("gems")->Balance);
    EXPECT_EQ(balances, (std::vector{30, 20, 0})) << "free, 10, 20";
    EXPECT_FALSE(draft.CanReroll());
    EXPECT_FALSE(AreEqual(first.Get(), draft.ArmyCollectionData().Get()));
}

}
