#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

namespace Tovrask::Bravadon::Views
{

void BattleOverStateUiView::ShowBattleResult(Data::BattleResult battleResult)
{
    result = &GetBattleResultDirector(battleResult);
    resultEnd = result->OnStopped.Subscribe(
        [this]
        {
            result = nullptr;
            resultEnd.End();
            OnBattleResultTimelineFinished.Raise();
        });
    result->PlayFromStart();
}

void BattleOverStateUiView::SkipBattleResult()
{
    if (result)
        result->SetTime(result->Duration());
}

void BattleOverStateUiView::ShowDamageDetails(const Data::BattleOverViewData& data)
{
    damageBreakdown->SetActive(data.ShowDamageDone);
    damageText->SetText(std::to_string(std::lrint(data.RoundDamage)));
    briefStatisticsText->SetActive(!data.ShowDamageDone);
    briefStatisticsText->SetText(data.BriefStatisticsText);
    damageDetails->SetActive(true);
}

void BattleOverStateUiView::OnEnabled()
{
    BaseStateUiView::OnEnabled();
    click = advanceButton->OnClicked.Subscribe([this] { OnAdvanceButtonClicked.Raise(); });
}

void BattleOverStateUiView::OnDisabled()
{
    click.End();
    resultEnd.End();
    BaseStateUiView::OnDisabled();
}

Host::Director& BattleOverStateUiView::GetBattleResultDirector(Data::BattleResult battleResult) const
{
    switch (battleResult)
    {
    case Data::BattleResult::Lost:
        return *playerLostDirector;
    case Data::BattleResult::Draw:
        return *playerDrawDirector;
    case Data::BattleResult::Won:
        return *playerWonDirector;
    }
    throw ArgumentOutOfRangeException("battleResult");
}

}
