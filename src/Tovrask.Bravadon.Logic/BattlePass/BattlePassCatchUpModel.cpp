#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUpModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRewards.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;

int BattlePassCatchUpModel::GetMultiplierPercentage() const
{
    return QuestRewardAmountProvider::GetPercentage(
        QuestRewardAmountProvider(*user.CurrentPlayer(), application).GetCurrentMultiplier());
}

int BattlePassCatchUpModel::GetBonusDurationInDays() const
{
    constexpr int HoursPerDay = 24;
    const auto& catchUp = application.Configurations.Get(&CdnItemConfigs::BattlePassCatchUpConfig);
    const auto days = static_cast<int>(catchUp->Duration / HoursPerDay);
    const std::optional<DateTime>& passEnd = user.CurrentPlayer()->BattlePass->EndTime;
    if (!passEnd)
        return days;

    // The bonus ends together with the battle pass.
    const auto daysOfPass = static_cast<int>((*passEnd - DateTime::UtcNow()).TotalDays());
    return std::min(days, daysOfPass);
}

std::vector<Data::BattlePassCatchUpTierViewData> BattlePassCatchUpModel::GetTierTexts(
    const Config::BattlePassCatchUpBoosterPopupStateConfig& texts) const
{
    const auto& configs = application.Configurations.Get(&CdnItemConfigs::BattlePassCatchUpConfig)->MultiplierConfigs;
    std::vector ranges(configs.begin(), configs.end());
    std::ranges::stable_sort(ranges, {}, [](const auto& range) { return range->MinTier; });

    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const int tier = CurrentTier(player.BattlePass.Get(), GetBattlePoints(player, application));
    const auto percentageAt = [&](int at) {
        return QuestRewardAmountProvider::GetPercentage(
            QuestRewardAmountProvider(player, application).GetMultiplier(at));
    };
    const Localizer& localizer = Localizer::Instance();

    std::vector<Data::BattlePassCatchUpTierViewData> rows;
    for (const auto& range : ranges)
    {
        rows.push_back({
            .TierText = localizer.GetText(
                texts.tierPercentageLocalizationKey, range->MinTier, range->MaxTier - 1, percentageAt(range->MinTier)),
            .IsCurrentTier = range->MinTier <= tier && tier < range->MaxTier,
        });
    }
    if (ranges.empty())
        return rows;

    const int last = ranges.back()->MaxTier;
    rows.push_back({
        .TierText = localizer.GetText(texts.lastTierPercentageLocalizationKey, last, percentageAt(last)),
        .IsCurrentTier = std::ranges::none_of(rows, &Data::BattlePassCatchUpTierViewData::IsCurrentTier),
    });
    return rows;
}

bool BattlePassCatchUpModel::ShouldShowPopup() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    if (!application.OnboardingContext.WasQuestsIntroduced() || !IsCatchUpActive(player, application))
        return false;

    // The popup appears after the player has collected the first daily quest of the day.
    const auto wasCollected = [](const Ref<Data::GameTaskData>& quest) { return quest->WasCollected; };
    if (std::ranges::none_of(player.Quests->DailyQuests, wasCollected))
        return false;

    const std::optional<DateTime>& lastSeen = player.BattlePass->LastTimeCatchUpSeen;
    if (!lastSeen)
        return true;
    if (player.BattlePass->HasPremium) // These players see the popup only once in a season, other players once a day.
        return false;

    // The catch-up lasts only a few days, so a different day of the month is always another day.
    return lastSeen->ToLocal().Day() != DateTime::Now().Day();
}

void BattlePassCatchUpModel::SetPopupSeen() const
{
    user.CurrentPlayer()->BattlePass->LastTimeCatchUpSeen = DateTime::UtcNow();
}

}
