#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"

#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using Config::UnlockableCatalogEntry;

namespace
{

const Config::UnlockableEventsCatalogEntries& KindsOf(const Config::Catalogs& catalogs)
{
    return Need(catalogs.UnlockablesCatalog).unlockableEventsCatalogEntries;
}

}

EventsUnlockModel::Entries EventsUnlockModel::GetEvents() const
{
    const auto& kinds = KindsOf(catalogs);
    return {kinds.dailyChallengesUnlockableCatalogEntry, kinds.adventuresUnlockableCatalogEntry,
        kinds.limitedTimeModesUnlockableCatalogEntry};
}

bool EventsUnlockModel::AreDailyChallengesUnlockedThroughPersistence() const
{
    return IsEventUnlockedThroughPersistence(Need(KindsOf(catalogs).dailyChallengesUnlockableCatalogEntry).id);
}

bool EventsUnlockModel::IsDungeonUnlockedThroughPersistence() const
{
    return IsEventUnlockedThroughPersistence(Need(KindsOf(catalogs).adventuresUnlockableCatalogEntry).id);
}

bool EventsUnlockModel::AreLimitedTimeModesUnlockedThroughPersistence() const
{
    return IsEventUnlockedThroughPersistence(Need(KindsOf(catalogs).limitedTimeModesUnlockableCatalogEntry).id);
}

bool EventsUnlockModel::IsAnyEventUnlockedThroughPersistence() const
{
    return std::ranges::any_of(
        GetEvents(), [this](const auto* entry) { return IsEventUnlockedThroughPersistence(entry->id); });
}

bool EventsUnlockModel::IsEventUnlockedThroughPersistence(const std::string& eventId) const
{
    return unlockables.IsUnlockableUnlockedThroughPersistence(eventId) && unlockables.IsUnlockableEnabled(eventId);
}

bool EventsUnlockModel::IsEventUnlocked(const std::string& eventId) const
{
    return unlockables.IsUnlockableEnabled(eventId) && unlockables.IsUnlocked(eventId);
}

std::optional<UpcomingEvent> EventsUnlockModel::GetUpcomingLimitedTimeEvent(
    const BackendConfigs::EventsScheduleConfig& schedule) const
{
    using DailyTimerResetCalculator::GetBeginningOfTheDay;
    const DateTime today = GetBeginningOfTheDay(DateTime::UtcNow());
    for (int daysAhead = 0; daysAhead < 7; ++daysAhead)
    {
        // A whole number of days after the beginning of today could be the wrong day, because not every day has 24
        // hours. Noon is always on the right day.
        const DateTime noon = today.AddDays(daysAhead + 0.5);
        const DateTime day = GetBeginningOfTheDay(noon);
        for (const auto& event : schedule.GetPossibleEventsForWeekday(day.DayOfWeek()))
            if (IsEventUnlocked(event->Id))
                return UpcomingEvent{event->Id, day};
    }
    return std::nullopt;
}

bool EventsUnlockModel::IsEventFreshlyUnlocked(const UnlockableCatalogEntry& entry) const
{
    return IsEventUnlocked(entry.id) && !IsEventUnlockedThroughPersistence(entry.id);
}

EventsUnlockModel::Entries EventsUnlockModel::GetFreshUnlockedEvents() const
{
    return Config::Lookup::All(GetEvents(), [this](const auto& entry) { return IsEventFreshlyUnlocked(entry); });
}

void EventsUnlockModel::SetEventUnlockAnimationAsSeen(const Entries& unlockedEntries, Data::PlayerUserData& player)
{
    for (const UnlockableCatalogEntry* entry : unlockedEntries)
    {
        OnUnlock.Raise(entry);
        PersistUnlockedState(player, entry->id);
    }
}

int EventsUnlockModel::GetEventPrestigePointRequirement(const UnlockableCatalogEntry& entry) const
{
    return unlockables.GetPointRequirementByUnlockableId(entry.id);
}

int EventsUnlockModel::GetMinimalPrestigePointsToUnlockAnyEvents() const
{
    int least = INT32_MAX; // the result if no league unlocks any events
    for (const UnlockableCatalogEntry* entry : GetEvents())
        if (unlockables.IsUnlockableEnabled(entry->id))
            least = std::min(least, GetEventPrestigePointRequirement(*entry));
    return least;
}

std::string EventsUnlockModel::GetEventsLockedText() const
{
    return Localization::LocalizationBuilder(Localizer::Instance(), "game_mode.selection.ranked_mode_requirement")
        .SetParam(0, GetMinimalPrestigePointsToUnlockAnyEvents())
        .SetIcon(0, Need(catalogs.CurrenciesCatalog->prestigePointsEntry).textSpriteCode)
        .Localize();
}

std::string EventsUnlockModel::GetEventsLockedTitle() const { return Localizer::Instance().GetText("leagues.events"); }

}
