#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"

#include <optional>

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// The daily chest, and what a battle adds to it.
class DailyChestModel
{
public:
    static constexpr int RequiredPoints = DailyChestHelper::RequiredPoints;

    DailyChestModel(const UserContext& user, ApplicationContext& application) : user(user), application(application) {}

    int CollectedPointsInLastRound = 0; // The screen after each battle has a new model, so this begins at 0.

    int CollectedPoints() const { return Rules().CollectedPoints(); }
    bool IsCharged() const { return CollectedPoints() >= RequiredPoints; }
    bool IsOnCooldown() const { return Rules().IsDailyChestOnCooldown(); }
    bool ShouldPlayCooldownAnim() const; // true in a cooldown, until SetCooldownShown is called
    bool IsInitialTutorialDone() const;
    std::optional<DateTime> NextChestTime() const;

    void AddCollectedPoints(int points); // Adds only as many points as fit into the chest.
    void SetCooldownShown();

private:
    DailyChestHelper Rules() const;

    const UserContext& user;
    ApplicationContext& application;
};

}
