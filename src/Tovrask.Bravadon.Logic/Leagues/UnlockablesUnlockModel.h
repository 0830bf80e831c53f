#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class LeagueIntermediateMilestonesList;
class UserContext;

// The features that the leagues unlock, and whether the current player has unlocked them.
class UnlockablesUnlockModel
{
public:
    UnlockablesUnlockModel(
        const UserContext& user, const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
        : user(user), catalogs(catalogs), configurations(configurations)
    {
    }

    bool IsUnlockableEnabled(const std::string& id) const; // true if a league unlocks it
    bool IsUnlockableUnlockedThroughPersistence(const std::string& id) const;
    bool IsUnlockableUnlockedByProgression(const std::string& id) const;
    bool IsUnlocked(const std::string& id) const; // true if one of the previous two functions returns true

    int GetPointRequirementByUnlockableId(const std::string& id) const; // 0 if no league unlocks it
    std::string GetPrestigePointsSpriteText() const;

private:
    LeagueIntermediateMilestonesList Milestones() const;

    const UserContext& user;
    const Config::Catalogs& catalogs;
    const ApplicationConfigurations& configurations;
};

}
