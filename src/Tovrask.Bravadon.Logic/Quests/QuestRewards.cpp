#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

bool IsQuestClaimable(const Ref<GameTaskData>& quest) { return quest->IsDone() && !quest->WasCollected; }

QuestsState GetOpeningQuestState(const QuestData& quests, bool areGuildQuestsAvailable)
{
    // A tab with a reward to claim comes first.
    if (std::ranges::any_of(quests.DailyQuests, IsQuestClaimable))
        return QuestsState::Daily;
    if (std::ranges::any_of(quests.WeeklyQuests, IsQuestClaimable))
        return QuestsState::Weekly;
    if (areGuildQuestsAvailable && std::ranges::any_of(quests.GuildQuests, IsQuestClaimable))
        return QuestsState::Guild;

    // Without such a tab, the first tab with an open quest is chosen.
    const auto isOpen = [](const Ref<GameTaskData>& quest) { return !quest->WasCollected; };
    if (std::ranges::any_of(quests.DailyQuests, isOpen))
        return QuestsState::Daily;
    if (std::ranges::any_of(quests.WeeklyQuests, isOpen))
        return QuestsState::Weekly;
    // The list of guild quests is null until these quests are drawn.
    const bool mayHaveGuildQuest = !quests.GuildQuests || std::ranges::any_of(quests.GuildQuests, isOpen);
    return areGuildQuestsAvailable && mayHaveGuildQuest ? QuestsState::Guild : QuestsState::Daily;
}

int QuestRewardAmountProvider::GetDailyQuestRewardAmount() const
{
    return GetMultipliedBattlePassReward(
        application.Configurations.Get(&CdnItemConfigs::QuestsConfig)->DailyQuestRewardAmount);
}

int QuestRewardAmountProvider::GetWeeklyQuestRewardAmount() const
{
    return GetMultipliedBattlePassReward(
        application.Configurations.Get(&CdnItemConfigs::QuestsConfig)->WeeklyQuestRewardAmount);
}

int QuestRewardAmountProvider::GetMultipliedBattlePassReward(int defaultReward) const
{
    if (!IsActive(player.BattlePass.Get()) || !player.BattlePass->HasPremium)
        return defaultReward;
    return ToInt32(std::ceil(GetCurrentMultiplier() * static_cast<float>(defaultReward)));
}

float QuestRewardAmountProvider::GetMultiplier(int tier) const
{
    if (!player.BattlePass)
        return 1;

    const float premium = GetBattlePassQuestPointsMultiplier(*player.BattlePass);
    const float catchUp = GetQuestPointsMultiplier(
        application.Configurations.Get(&CdnItemConfigs::BattlePassCatchUpConfig).Get(), player.BattlePass.Get(), tier);
    const float catchUpBonus = catchUp - 1; // `catchUp` is 1 if there is no catch-up period.
    return premium + catchUpBonus;          // Another order of these steps would round some rewards differently.
}

float QuestRewardAmountProvider::GetCurrentMultiplier() const
{
    return GetMultiplier(GetBattlePassTier(player, Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency)));
}

int QuestRewardAmountProvider::GetPercentage(float multiplier)
{
    return ToInt32(std::nearbyint((multiplier - 1) * 100));
}

}
