#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's daily, weekly or guild quests.
class QuestStateModel
{
public:
    using Quest = Ref<Data::GameTaskData>;

    QuestStateModel(const UserContext& user, ApplicationContext& application, QuestsState state)
        : user(user), application(application), state(state)
    {
    }

    Event<Quest, int> OnQuestRewardClaimed; // the quest and its battle points

    void GenerateQuestData(); // Sorts claimable quests to the front and claimed quests to the end.
    void MarkQuestsAsSeen();  // Also marks the quests of the other tabs.
    const std::vector<Quest>& Quests() const { return quests; }
    bool IsOutdated() const; // true if a reset has replaced the quests
    Data::QuestCellData GetCellData(const Quest& quest) const;
    std::optional<DateTime> ResetTime() const;
    bool HasPlayerUnclaimedRewards() const;

    // Returns the battle points that the player got, or null if the quest cannot be claimed. If the season has ended,
    // close the season first. Otherwise, the points are lost.
    std::optional<int> TryClaimQuest(const Quest& quest);

private:
    Data::PlayerUserData& Player() const;
    const List<Quest>& PlayersQuests() const;
    int GetRewardAmount() const;
    void AddCatchUpQuest();

    const UserContext& user;
    ApplicationContext& application;
    const QuestsState state;
    std::vector<Quest> quests;
};

// The battle points of quests that were done, but not claimed before their reset.
class QuestRewardsClaimStateModel
{
public:
    QuestRewardsClaimStateModel(const UserContext& user, ApplicationContext& application)
        : user(user), application(application)
    {
    }

    Event<int, bool> OnRewardsClaimed; // the battle points; true if some of them are for weekly quests

    int PlayerUnclaimedRewardsAmount() const;
    bool HasPlayerUnclaimedWeeklyRewards() const;
    void ClaimUnclaimedRewards();

private:
    const UserContext& user;
    ApplicationContext& application;
};

}
