#pragma once

#include "Tovrask.Bravadon.Logic/Quests/QuestsGenerator.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct QuestsConfig;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// Renews the current player's quests. If new quests cannot be created, the old quests stay unchanged.
class QuestsResetter
{
public:
    QuestsResetter(const ApplicationContext& application, const UserContext& user)
        : application(application), user(user), generator(application, user)
    {
    }

    bool AreGuildQuestsAvailable = false; // The game does not offer guild quests.

    // Points of quests that were done and not claimed are kept.
    void ResetDailyQuests();
    void ResetWeeklyQuests();

    void ResetGuildQuests();

    void TrySetupQuests();      // for players who have just unlocked quests
    void TrySetupGuildQuests(); // for players who never had guild quests
    void SetupStartingDailyQuests();
    QuestsGenerator::Configs GetRequiredDailyQuests() const;

private:
    int GetUnclaimedPoints(const QuestsGenerator::Quests& quests, int pointsPerQuest) const;
    const BackendConfigs::QuestsConfig& Table() const;

    const ApplicationContext& application;
    const UserContext& user;
    const QuestsGenerator generator;
};

}
