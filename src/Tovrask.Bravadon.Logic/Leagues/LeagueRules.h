#pragma once

#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct LeagueData;
struct PlayerUserData;
}

// Prestige points unlock leagues one after the other, and what waits in them.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class IBanker;

// What decides how far a player has come.
struct ProgressionTables
{
    const Config::Catalogs& catalogs;
    LeagueIntermediateMilestonesList milestones;
    CharacterUpgradePriceList heroUpgradePrices;
};
ProgressionTables GetProgressionTables(const ApplicationContext& application);

// Unlocks its avatars, and all characters that the player's prestige points have reached.
void UnlockLeague(Data::PlayerUserData& player, const Config::LeagueCatalogEntry& league,
    const ProgressionTables& tables, bool setActive, bool showShopOfferNotification);

// For developers. The last one becomes active. The player then has so many points more than any of them needs.
void UnlockAllLeagues(
    Data::PlayerUserData& player, const ProgressionTables& tables, IBanker& banker, int extraPrestigePoints);

// Those that the prestige points have reached, the lowest first, unlocked or not. None that the table lacks.
std::vector<const Config::LeagueCatalogEntry*> GetPendingLeaguesToUnlock(
    const Data::PlayerUserData& player, const ProgressionTables& tables);
void UnlockPendingLeagues(Data::PlayerUserData& player, const ProgressionTables& tables); // The highest becomes active.
void UnlockPendingLeaguesIfNeeded(Data::PlayerUserData& player, const ProgressionTables& tables); // Only new ones.

// Of the characters that the prestige points have reached: heroes join, champions may be won from now on.
void UnlockCharactersByProgression(Data::PlayerUserData& player, const ProgressionTables& tables);
// The cards of characters that the prestige points have reached, each once.
void ObtainCharactersByProgression(Data::PlayerUserData& player, const ProgressionTables& tables, IBanker& banker);

void ObtainReward(Data::LeagueData& league, const std::string& rewardHash);
void ObtainUnlockablesFromLeague(
    Data::PlayerUserData& player, std::string_view leagueId, const LeagueIntermediateMilestonesList& milestones);

// Some offers are for certain leagues. Once the highest one is unlocked, it must be the active one.
bool IsPlayerInRequiredLeague(
    const Data::PlayerUserData& player, const std::string& minimumLeagueId, const std::string& maximumLeagueId);
bool IsUnlockableReached(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const LeagueIntermediateMilestonesList& milestones, std::string_view unlockableId);

int GetUnlockedArmySize(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const LeagueIntermediateMilestonesList& milestones);

}
