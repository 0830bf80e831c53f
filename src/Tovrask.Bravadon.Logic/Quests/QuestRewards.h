#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct GameTaskData;
struct PlayerUserData;
struct QuestData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

enum class QuestsState
{
    Daily,
    Weekly,
    Guild,
};

bool IsQuestClaimable(const Ref<Data::GameTaskData>& quest);

// Returns the first tab with a reward to claim, or else the first tab with an open quest.
QuestsState GetOpeningQuestState(const Data::QuestData& quests, bool areGuildQuestsAvailable);

// Calculates the battle points that quests give. A premium pass multiplies them, and catch-up periods increase this
// multiplier.
class QuestRewardAmountProvider
{
public:
    QuestRewardAmountProvider(const Data::PlayerUserData& player, const ApplicationContext& application)
        : player(player), application(application)
    {
    }

    int GetDailyQuestRewardAmount() const;
    int GetWeeklyQuestRewardAmount() const;
    int GetMultipliedBattlePassReward(int defaultReward) const;

    // Returns the multiplier of the premium pass, even if the player has not bought it.
    float GetMultiplier(int tier) const;
    float GetCurrentMultiplier() const;
    static int GetPercentage(float multiplier); // the extra percentage, such as 50 for 1.5

private:
    const Data::PlayerUserData& player;
    const ApplicationContext& application;
};

}
