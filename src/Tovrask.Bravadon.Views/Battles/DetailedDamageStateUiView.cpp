#include "Tovrask.Bravadon.Views/Battles/DetailedDamageStateUiView.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"

namespace Tovrask::Bravadon::Views
{

using Data::DetailedDamageTab;

void DetailedDamageStateUiView::ShowBattleResult(Data::BattleResult battleResult)
{
    switch (battleResult)
    {
    case Data::BattleResult::Lost:
        return playerLostDirector->PlayFromStart();
    case Data::BattleResult::Draw:
        return playerDrawDirector->PlayFromStart();
    case Data::BattleResult::Won:
        return playerWonDirector->PlayFromStart();
    }
}

void DetailedDamageStateUiView::SetupRoundStats(const Data::BattleOverViewData& data, bool isPreviousBattle)
{
    previousBattleText->SetActive(isPreviousBattle);
    endOfRoundText->SetActive(!isPreviousBattle);
    damageDetails->SetDamageTexts(data);
    damageDetails->SetBriefStatistics("", /*visible=*/false);
    damageDetails->SetBreakdownVisibility(true);
    damageDetails->SetTotalDamageVisibility(true);
}

void DetailedDamageStateUiView::SetRoundStatsExpanded(bool isExpanded)
{
    collapsedEndOfRoundStats->SetActive(!isExpanded);
    expandedEndOfRoundStats->SetActive(isExpanded);
}

void DetailedDamageStateUiView::SetCurrentTab(DetailedDamageTab current)
{
    for (const auto tab :
        {DetailedDamageTab::DealtDamage, DetailedDamageTab::ReceivedDamage, DetailedDamageTab::HealingDone})
        Tab(tab).SetActive(tab == current);
    Tab(current).PlayIntroTimeline();
}

DetailedDamageStateUiView::TabParts DetailedDamageStateUiView::PartsOf(DetailedDamageTab tab) const
{
    switch (tab)
    {
    case DetailedDamageTab::DealtDamage:
        return {.button = dealtDamageTabButton, .statistics = dealtDamageTab};
    case DetailedDamageTab::ReceivedDamage:
        return {.button = receivedDamageTabButton, .statistics = receivedDamageTab};
    case DetailedDamageTab::HealingDone:
        return {.button = healingDoneTabButton, .statistics = healingDoneTab};
    }
    throw ArgumentOutOfRangeException("tab");
}

}
