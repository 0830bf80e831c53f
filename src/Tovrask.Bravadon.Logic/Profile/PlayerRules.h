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

// Nobody meets an offensive name.
void FilterPlayerName(Data::PlayerUserData& player, const ShitList::ShitListExplorer& filter);

// What was unlocked once stays so, even if the way to it changes. No id: there is nothing to unlock.
bool IsUnlockableUnlockedThroughPersistance(const Data::PlayerUserData& player, const std::string& unlockableId);
bool PersistUnlockedState(Data::PlayerUserData& player, const std::string& unlockableId); // True the first time.

int GetTotalNumberOfChestsOpened(const Data::PlayerUserData& player);

}
