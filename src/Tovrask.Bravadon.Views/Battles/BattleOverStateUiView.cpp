#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* HealthChangeSequenceTrack = "HealthChangeSequenceTrack";

}

void BattleOverStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    for (Host::Director* timeline : {playerWonDirector, playerLostDirector, playerDrawDirector})
        timeline->MustHave().End();
    for (Host::Director* timeline : {playerWonDirector, playerLostDirector}) // A draw shows no change of health.
        timeline->MustHave().Track(HealthChangeSequenceTrack);
}

void BattleOverStateUiView::SetHeroes(const std::string& playerHeroId, const std::string& enemyHeroId)
{
    playerHero->SetCharacter(QString::fromStdString(playerHeroId));
    enemyHero->SetCharacter(QString::fromStdString(enemyHeroId));
}

void BattleOverStateUiView::ShowDecorativeBackground()
{
    heroesHolder->SetActive(false);
    decorativeBackground->SetActive(true);
}

void BattleOverStateUiView::AnimateHealthChange(HeroDetailsUiView& loser, const Data::HeroData& hero)
{
    loserStats = &loser;
    loser.PrepareHealthChange(hero);
    for (Host::Director* timeline : {playerWonDirector, playerLostDirector})
        timeline->SetBinding(HealthChangeSequenceTrack, &loser.HealthChangeDirector());
}

void BattleOverStateUiView::ShowBattleResult(Data::BattleResult battleResult)
{
    result = &GetBattleResultDirector(battleResult);
    resultEnd = result->OnStopped.Subscribe(
        [this]
        {
            result = nullptr;
            if (loserStats)
                loserStats->EndHealthChange();
            OnBattleResultTimelineFinished.Raise();
        });
    result->PlayFromStart();
    Need(shieldUiView).ShieldTimelineDirector().PlayFromStart();
}

void BattleOverStateUiView::SkipBattleResult()
{
    for (Host::Director* timeline : {result, &shieldUiView->ShieldTimelineDirector()})
    {
        if (timeline && timeline->IsPlaying()) // `result` is null after its end.
            timeline->SetTime(timeline->Duration());
    }
}

void BattleOverStateUiView::ShowDamageDetails(const Data::BattleOverViewData& data)
{
    damageDetails->SetDamageTexts(data);
    damageDetails->SetBriefStatistics(data.BriefStatisticsText, !data.ShowDamageDone);
    damageDetails->SetBreakdownVisibility(data.ShowDamageDone && data.ShowBreakdown);
    damageDetails->SetTotalDamageVisibility(data.ShowDamageDone);
    damageDetails->SetActive(data.Rewards.empty());
    stageRewards->SetActive(!data.Rewards.empty());
    for (const Data::StageRewardViewData& reward : data.Rewards)
        stageRewards->AddReward(reward);
    shieldUiView->ShieldDetailsTimelineDirector().PlayFromStart();
    moreStatsButton->SetActive(data.ShowMoreStatsButton);
}

void BattleOverStateUiView::OnDisabled()
{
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
