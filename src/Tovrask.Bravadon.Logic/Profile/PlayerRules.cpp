#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* ReplacementName = "AwesomeHero";

}

void UpdateActiveDay(Data::AppUsageData& usage)
{
    const DateTime now = DateTime::UtcNow();
    if (HasBegunAtWrongDate(usage.LastActiveDay))
    {
        // The clock was wrong when the last active day was saved. That day was counted, so today is not counted.
        usage.LastActiveDay = now;
        return;
    }

    const bool isTodayCounted = usage.LastActiveDay && usage.LastActiveDay->Date() >= now.Date();
    if (isTodayCounted)
    {
        // The time of day is updated, too, because the restore screen shows it.
        usage.LastActiveDay = std::max(*usage.LastActiveDay, now);
        return;
    }

    ++usage.ActiveDaysSinceInstall;
    ++usage.ActiveDaysSinceRestore;
    usage.LastActiveDay = now;
    // New players have no installation date yet. Saves of earlier versions may contain MinValue instead of null.
    if (usage.AppInstallationDateTime.value_or(DateTime::MinValue()) == DateTime::MinValue())
        usage.AppInstallationDateTime = now;
}

void FilterPlayerName(Data::PlayerUserData& player, const ShitList::ShitListExplorer& filter)
{
    if (!filter.MatchingEntries(player.User->Name).empty())
        player.User->Name = ReplacementName;
}

bool IsUnlockableUnlockedThroughPersistance(const Data::PlayerUserData& player, const std::string& unlockableId)
{
    return unlockableId.empty() || player.UnlockedUnlockablesIdList.Contains(unlockableId);
}

bool PersistUnlockedState(Data::PlayerUserData& player, const std::string& unlockableId)
{
    if (player.UnlockedUnlockablesIdList.Contains(unlockableId))
        return false;

    player.UnlockedUnlockablesIdList.Add(unlockableId);
    return true;
}

int GetTotalNumberOfChestsOpened(const Data::PlayerUserData& player)
{
    int count = 0;
    for (const auto [id, opened] : player.NumberOfChestsOpened)
        count += opened;
    return count;
}

}
