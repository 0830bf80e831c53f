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

// Prestige points unlock the leagues one after the other, and also the rewards within each league.
namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class IBanker;

// The tables that define what prestige points unlock.
struct ProgressionTables
{
    const Config::Catalogs& catalogs;
    LeagueIntermediateMilestonesList milestones;
    CharacterUpgradePriceList heroUpgradePrices;
};
ProgressionTables GetProgressionTables(const ApplicationContext& application);

const Config::LeagueCatalogEntry& GetActiveLeague(
    const Data::PlayerUserData& player, const Config::Catalogs& catalogs); // Throws for an unknown league.

// Also unlocks the league's avatars, and all characters that the player's prestige points have reached.
void UnlockLeague(Data::PlayerUserData& player, const Config::LeagueCatalogEntry& league,
    const ProgressionTables& tables, bool setActive, bool showShopOfferNotification);

// For developers. The last league becomes active. The player gets the prestige points that this league needs, plus
// `extraPrestigePoints`. The characters of the leagues are unlocked when the home screen opens the next time.
void UnlockAllLeagues(
    Data::PlayerUserData& player, const ProgressionTables& tables, IBanker& banker, int extraPrestigePoints);

// Returns all leagues that the player's prestige points have reached, including those that are already unlocked. The
// lowest league comes first. Leagues that are missing in the milestones are left out.
std::vector<const Config::LeagueCatalogEntry*> GetPendingLeaguesToUnlock(
    const Data::PlayerUserData& player, const ProgressionTables& tables);
// Unlocks all leagues that the player's prestige points have reached. The highest league becomes active.
void UnlockPendingLeagues(Data::PlayerUserData& player, const ProgressionTables& tables);
// Unlocks only the leagues that are still locked.
void UnlockPendingLeaguesIfNeeded(Data::PlayerUserData& player, const ProgressionTables& tables);

// Gives the player the heroes that the prestige points have reached. Champions are only unlocked: the player can win
// them from now on.
void UnlockCharactersByProgression(Data::PlayerUserData& player, const ProgressionTables& tables);
// Gives the player the cards of characters that the prestige points have reached, each reward only once.
void ObtainCharactersByProgression(Data::PlayerUserData& player, const ProgressionTables& tables, IBanker& banker);

void ObtainReward(Data::LeagueData& league, const std::string& rewardHash);
void ObtainUnlockablesFromLeague(
    Data::PlayerUserData& player, std::string_view leagueId, const LeagueIntermediateMilestonesList& milestones);

// Some offers are only for players from the minimum league up to the maximum league. An empty id means no limit.
bool IsPlayerInRequiredLeague(
    const Data::PlayerUserData& player, const std::string& minimumLeagueId, const std::string& maximumLeagueId);
bool IsUnlockableReached(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const LeagueIntermediateMilestonesList& milestones, std::string_view unlockableId);

int GetUnlockedArmySize(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const LeagueIntermediateMilestonesList& milestones);

}
