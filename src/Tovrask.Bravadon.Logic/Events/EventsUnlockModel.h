#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct EventsScheduleConfig;
}

namespace Tovrask::Bravadon::Config
{
struct UnlockableCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct UpcomingEvent
{
    std::string Id;
    DateTime Day; // the beginning of the event's game day
};

// The kinds of events that the current player has unlocked. When the player has enough prestige points for another
// kind, this kind is fresh until the player has seen the unlock animation. Its events begin after the animation.
class EventsUnlockModel
{
public:
    using Entries = std::vector<const Config::UnlockableCatalogEntry*>;

    EventsUnlockModel(
        const UserContext& user, const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
        : catalogs(catalogs), unlockables(user, catalogs, configurations)
    {
    }

    Base::Event<const Config::UnlockableCatalogEntry*> OnUnlock;

    Entries GetEvents() const; // Daily challenges, the dungeon, limited-time modes.

    bool AreDailyChallengesUnlockedThroughPersistence() const;
    bool IsDungeonUnlockedThroughPersistence() const;
    bool AreLimitedTimeModesUnlockedThroughPersistence() const;
    bool IsAnyEventUnlockedThroughPersistence() const;
    bool IsEventUnlockedThroughPersistence(const std::string& eventId) const;
    bool IsEventUnlocked(const std::string& eventId) const;

    // Returns the first unlocked event in the rotation, from today on.
    std::optional<UpcomingEvent> GetUpcomingLimitedTimeEvent(
        const BackendConfigs::EventsScheduleConfig& schedule) const;

    bool IsEventFreshlyUnlocked(const Config::UnlockableCatalogEntry& entry) const;
    Entries GetFreshUnlockedEvents() const;
    // Unlocks these kinds of events after their animation.
    void SetEventUnlockAnimationAsSeen(const Entries& unlockedEntries, Data::PlayerUserData& player);

    int GetEventPrestigePointRequirement(const Config::UnlockableCatalogEntry& entry) const;
    int GetMinimalPrestigePointsToUnlockAnyEvents() const; // INT32_MAX if no league unlocks any events.
    std::string GetEventsLockedText() const;
    std::string GetEventsLockedTitle() const;

private:
    const Config::Catalogs& catalogs;
    const UnlockablesUnlockModel unlockables;
};

}
