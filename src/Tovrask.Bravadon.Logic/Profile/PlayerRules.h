#pragma once

#include <string>

namespace Tovrask::ShitList
{
struct ShitListExplorer;
}

namespace Tovrask::Bravadon::Data
{
struct AppUsageData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

void UpdateActiveDay(Data::AppUsageData& usage); // Counts the days on which the game was played, in UTC.

// Replaces the player's name if it is offensive.
void FilterPlayerName(Data::PlayerUserData& player, const ShitList::ShitListExplorer& filter);

// Once unlocked, an unlockable stays unlocked, even if its requirements change later. An empty id counts as unlocked.
bool IsUnlockableUnlockedThroughPersistance(const Data::PlayerUserData& player, const std::string& unlockableId);
// Returns false if the unlockable was already unlocked.
bool PersistUnlockedState(Data::PlayerUserData& player, const std::string& unlockableId);

int GetTotalNumberOfChestsOpened(const Data::PlayerUserData& player);

}
