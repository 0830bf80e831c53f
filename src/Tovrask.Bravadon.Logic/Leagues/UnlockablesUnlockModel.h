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

// Which of the features that wait on the way through the leagues the current player has.
class UnlockablesUnlockModel
{
public:
    UnlockablesUnlockModel(
        const UserContext& user, const Config::Catalogs& catalogs, const ApplicationConfigurations& configurations)
        : user(user), catalogs(catalogs), configurations(configurations)
    {
    }

    bool IsUnlockableEnabled(const std::string& id) const; // Some league awards it.
    bool IsUnlockableUnlockedThroughPersistence(const std::string& id) const;
    bool IsUnlockableUnlockedByProgression(const std::string& id) const;
    bool IsUnlocked(const std::string& id) const; // In either way.

    int GetPointRequirementByUnlockableId(const std::string& id) const; // 0 when no league awards it.
    std::string GetPrestigePointsSpriteText() const;

private:
    LeagueIntermediateMilestonesList Milestones() const;

    const UserContext& user;
    const Config::Catalogs& catalogs;
    const ApplicationConfigurations& configurations;
};

}
