#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct GameTaskConfig;
}

namespace Tovrask::Bravadon::Data
{
struct GameTaskData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// Makes quests that the current player can fulfil.
class QuestsGenerator
{
public:
    using Configs = List<Ref<BackendConfigs::GameTaskConfig>>;
    using Quests = List<Ref<Data::GameTaskData>>;

    QuestsGenerator(const ApplicationContext& application, const UserContext& user)
        : application(application), user(user)
    {
    }

    // Draws `count` quests from random groups, one from each group. Skips quests of the same kind as one in `existing`.
    // Returns fewer quests if too few groups have a suitable one.
    Quests GenerateRandomQuests(const List<Configs>& groups, int count, const Quests& existing = {}) const;
    Quests GenerateRequiredQuests(const Configs& configs) const;
    Quests GenerateRequiredAndRandomQuests(const List<Configs>& groups, const Configs& required, int count) const;
    bool AreRequirementsMet(const Data::GameTaskData& quest) const;

private:
    Ref<Data::GameTaskData> TryDrawQuest(const Configs& group) const;
    bool AreEnoughLevelsLeft(const Data::GameTaskData& quest) const;
    bool IsTokenShopActive() const;
    bool HasRank() const;
    bool IsBelowHighestRank() const;

    const ApplicationContext& application;
    const UserContext& user;
};

}
