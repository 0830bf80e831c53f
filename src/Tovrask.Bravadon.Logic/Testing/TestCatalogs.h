#pragma once

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// A game that is just large enough to create a player: a king, a knight and their cards, and two leagues.
// The second league begins at 50 prestige points and gives the knight at 60.
struct TestCatalogs : Config::Catalogs
{
    Config::RaritiesCatalogEntry common;
    Config::CurrencyCatalogEntry coins, prestige;
    Config::ChampionCurrencyCatalogEntry knightCards;
    Config::HeroCurrencyCatalogEntry kingCards;
    Config::CurrenciesCatalog currencies;
    Config::ChampionCatalogEntry knight;
    Config::ChampionsCatalog champions;
    Config::HeroCatalogEntry king;
    Config::HeroesCatalog heroes;
    Simulation::HeroLevelMultipliersSpecification kingLevels;
    Simulation::HeroSpecification kingSpecification;
    Config::ChestCatalogEntry chest;
    Config::ChestsCatalog chests;
    Config::AvatarCatalogEntry portrait, mask;
    Config::LeagueCatalogEntry empire, undead;
    Config::LeaguesCatalog leagues;
    Config::TournamentCatalogEntry classic;
    Config::TournamentsCatalog tournaments;
    Config::IapsCatalog products;

    const LeagueIntermediateMilestonesList milestones{ReadJson<List<Ref<LeagueIntermediateMilestonesList::League>>>(
        R"([{"Id": "EmpireLeague", "MaximumPrestigePoints": 49, "IntermediateRewards": [
                {"Reward": {"Type": "Hero", "Id": "king-cards"}, "Amount": 1},
                {"Reward": {"Type": "Unlockable", "Id": "army-size-3"}, "Amount": 3}]},
            {"Id": "UndeadLeague", "MinimumPrestigePoints": 50, "MaximumPrestigePoints": 249, "IntermediateRewards": [
                {"Reward": {"Type": "Champion", "Id": "knight-cards"}, "Amount": 1, "ProgressionAmount": 60},
                {"Reward": {"Type": "Unlockable", "Id": "army-size-4"}, "Amount": 4, "ProgressionAmount": 100}]}])",
        {.memberNames = true})};
    const CharacterUpgradePriceList heroUpgradePrices{ReadJson<List<Ref<CharacterUpgradePriceList::Row>>>(
        R"([{"Level": 2, "Currency": "tokens", "Common": 4}, {"Level": 3, "Currency": "tokens", "Common": 6}])",
        {.memberNames = true})};
    const ProgressionTables progression{*this, milestones, heroUpgradePrices};

    TestCatalogs()
    {
        common.id = "CommonRarity";
        coins.id = "Coins";
        coins.startingBalance = 100;
        prestige.id = "Prestige";
        knightCards.id = "KnightCards";
        knightCards.backendId = "knight-cards";
        knightCards.championCatalogEntry = &knight;
        kingCards.id = "KingCards";
        kingCards.backendId = "king-cards";
        kingCards.heroCatalogEntry = &king;
        currencies.entries = {&coins, &prestige, &knightCards, &kingCards};
        currencies.prestigePointsEntry = &prestige;
        CurrenciesCatalog = &currencies;

        knight.id = "Knight";
        knight.upgradeCurrency = &knightCards;
        champions.entries = {&knight};
        ChampionsCatalog = &champions;

        kingLevels.HealthMultiplier = {1, 2, 3};
        kingSpecification.LevelMultipliers = &kingLevels;
        kingSpecification.InitialMaxHealth = 1000;
        king.id = "King";
        king.rarity = &common;
        king.upgradeCurrency = &kingCards;
        king.unlockLeague = &empire;
        king.startingLevel = 2;
        king.specificationConfig = &kingSpecification;
        heroes.entries = {&king};
        HeroesCatalog = &heroes;

        chest.id = "Chest";
        chests.entries = {&chest};
        ChestsCatalog = &chests;

        portrait.id = "Portrait";
        mask.id = "Mask";
        empire.id = "EmpireLeague";
        empire.avatarsUnlock = {&portrait};
        undead.id = "UndeadLeague";
        undead.avatarsUnlock = {&mask};
        leagues.entries = {&undead, &empire};
        LeaguesCatalog = &leagues;

        classic.id = "classic";
        tournaments.entries = {&classic};
        TournamentsCatalog = &tournaments;

        IapsCatalog = &products;
    }
};

}
