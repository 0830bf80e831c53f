#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskCreator.h"
#include "Tovrask.Bravadon.Logic/Quests/GameTaskLocalizer.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

const Config::CurrencyCatalogEntry& BattlePoints(const ApplicationContext& application)
{
    return Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency);
}

const BackendConfigs::BattlePassCatchUpConfig* CatchUpConfig(const ApplicationContext& application)
{
    return application.Configurations.Get(&BackendConfigs::CdnItemConfigs::BattlePassCatchUpConfig).Get();
}

// Sorts the quests in this order: claimable, repeatable, open, collected. In each group, quests with more progress come
// first.
auto GetSortKey(const Ref<GameTaskData>& quest)
{
    const float progress = static_cast<float>(quest->Count) / static_cast<float>(std::max(1, quest->Amount));
    return std::tuple(quest->WasCollected, !quest->IsDone(), quest->IsDone() == quest->IsRepeatable, -progress);
}

}

void QuestStateModel::GenerateQuestData()
{
    AddCatchUpQuest();
    quests.assign(PlayersQuests().begin(), PlayersQuests().end());
    std::ranges::stable_sort(quests, {}, GetSortKey);
}

void QuestStateModel::MarkQuestsAsSeen()
{
    for (const Quest& quest : GetAllActiveQuests(Player()))
        quest->NotificationPending = false;
    Player().Quests->DidEnterScreenAfterReset = true;
}

bool QuestStateModel::IsOutdated() const
{
    return !std::ranges::is_permutation(quests, PlayersQuests(), {}, &Quest::Get, &Quest::Get);
}

QuestCellData QuestStateModel::GetCellData(const Quest& quest) const
{
    QuestCellData cell{
        .LocalizedDescription = GetLocalizedText(*quest, application.Catalogs),
        .Reward = New<CurrencyData>(&BattlePoints(application), GetRewardAmount()),
        .QuestCount = quest->Count,
        .QuestRequirement = quest->Amount,
        .IsDone = quest->IsDone(),
        .WasCollected = quest->WasCollected,
        .IsRepeatable = quest->IsRepeatable,
    };
    const BackendConfigs::BattlePassCatchUpConfig* catchUp = CatchUpConfig(application);
    if (quest->IsBattlePassTask && quest->IsRepeatable && catchUp && catchUp->GameTaskConfig)
        cell.LocalizedInfoTooltipDescription =
            Localizer::Instance().GetText("battle_pass_catch_up.repeatable_quest", catchUp->GameTaskConfig->MaxTier);
    return cell;
}

std::optional<DateTime> QuestStateModel::ResetTime() const
{
    return state == QuestsState::Daily ? Player().NextDailyRewardResetTime : Player().NextWeeklyResetTime;
}

bool QuestStateModel::HasPlayerUnclaimedRewards() const
{
    return QuestRewardsClaimStateModel(user, application).PlayerUnclaimedRewardsAmount() != 0;
}

// Quests that a reset has removed cannot be claimed. The reset has already saved their points.
std::optional<int> QuestStateModel::TryClaimQuest(const Quest& quest)
{
    if (!IsQuestClaimable(quest) || !PlayersQuests().Contains(quest))
        return {};

    // The repeatable quest of the battle pass only starts again while the player may still catch up.
    const bool startsAgain =
        quest->IsRepeatable &&
        (!quest->IsBattlePassTask || GetCatchUpQuest(CatchUpConfig(application), Player(), BattlePoints(application)));
    if (startsAgain)
        quest->SetCount(0);
    else
        quest->WasCollected = true;

    const int amount = GetRewardAmount();
    // Battle points earn no interest in the vault.
    application.Banker.GiveCurrencyWithoutVaultEnqueue({&BattlePoints(application), amount});
    OnQuestRewardClaimed.Raise(quest, amount);
    return amount;
}

PlayerUserData& QuestStateModel::Player() const { return *user.CurrentPlayer(); }

const List<QuestStateModel::Quest>& QuestStateModel::PlayersQuests() const
{
    const QuestData& all = *Player().Quests;
    if (state == QuestsState::Daily)
        return all.DailyQuests;
    return state == QuestsState::Weekly ? all.WeeklyQuests : all.GuildQuests;
}

int QuestStateModel::GetRewardAmount() const
{
    const QuestRewardAmountProvider amounts(Player(), application);
    return state == QuestsState::Daily ? amounts.GetDailyQuestRewardAmount() : amounts.GetWeeklyQuestRewardAmount();
}

// Adds the quest of a catch-up period that began after today's quests were drawn.
void QuestStateModel::AddCatchUpQuest()
{
    List<Quest>& daily = Player().Quests->DailyQuests;
    const auto config = GetCatchUpQuest(CatchUpConfig(application), Player(), BattlePoints(application));
    // No quest is added if the player already has the catch-up quest or another repeatable quest.
    const auto preventsCatchUpQuest = [](const Quest& quest) { return quest->IsBattlePassTask || quest->IsRepeatable; };
    if (config && std::ranges::none_of(daily, preventsCatchUpQuest))
        daily.Add(CreateGameTask(*config, Player(), application.Catalogs));
}

int QuestRewardsClaimStateModel::PlayerUnclaimedRewardsAmount() const
{
    const QuestData& quests = *user.CurrentPlayer()->Quests;
    return quests.UnclaimedDailyQuestRewards + quests.UnclaimedWeeklyQuestRewards;
}

bool QuestRewardsClaimStateModel::HasPlayerUnclaimedWeeklyRewards() const
{
    return user.CurrentPlayer()->Quests->UnclaimedWeeklyQuestRewards != 0;
}

void QuestRewardsClaimStateModel::ClaimUnclaimedRewards()
{
    const int amount = PlayerUnclaimedRewardsAmount();
    const bool hadWeeklyRewards = HasPlayerUnclaimedWeeklyRewards();
    // This call closes a battle pass that has ended. Otherwise, the points would be added to that pass and lost.
    GetRunningBattlePass(*user.CurrentPlayer(), application);
    application.Banker.GiveCurrency({&BattlePoints(application), amount});

    QuestData& quests = *user.CurrentPlayer()->Quests;
    quests.UnclaimedDailyQuestRewards = 0;
    quests.UnclaimedWeeklyQuestRewards = 0;
    OnRewardsClaimed.Raise(amount, hadWeeklyRewards);
}

}
