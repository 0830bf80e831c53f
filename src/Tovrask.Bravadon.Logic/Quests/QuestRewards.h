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

// The first tab with something to claim, else with something to do.
QuestsState GetOpeningQuestState(const Data::QuestData& quests, bool areGuildQuestsAvailable);

// The battle points that quests pay. A premium pass multiplies them, more so while it helps to catch up.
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

    // What the player's pass gives with premium, bought or not.
    float GetMultiplier(int tier) const;
    float GetCurrentMultiplier() const;
    static int GetPercentage(float multiplier); // On top: 50 for 1.5.

private:
    const Data::PlayerUserData& player;
    const ApplicationContext& application;
};

}
