#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* HealthChangeSequenceTrack = "HealthChangeSequenceTrack";

void SkipToEnd(Host::Director& timeline)
{
    if (timeline.IsPlaying())
        timeline.SetTime(timeline.Duration());
}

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
    playerWonDirector->SetBinding(HealthChangeSequenceTrack, &loser.HealthChangeDirector());
    playerLostDirector->SetBinding(HealthChangeSequenceTrack, &loser.HealthChangeDirector());
}

void BattleOverStateUiView::ShowBattleResult(Data::BattleResult battleResult)
{
    resultTimeline = &GetBattleResultDirector(battleResult);
    endSubscription = resultTimeline->OnStopped.Subscribe(
        [this]
        {
            resultTimeline = nullptr;
            if (loserStats) // null if no health change is shown
                loserStats->EndHealthChange();
            OnBattleResultTimelineFinished.Raise();
        });
    resultTimeline->PlayFromStart();
    Need(shieldUiView).ShieldTimelineDirector().PlayFromStart();
}

void BattleOverStateUiView::SkipBattleResult()
{
    if (resultTimeline) // null after its end
        SkipToEnd(*resultTimeline);
    SkipToEnd(shieldUiView->ShieldTimelineDirector());
}

// Rewards replace the damage. Some battles show a short text instead of the damage numbers.
void BattleOverStateUiView::ShowDamageDetails(const Data::BattleOverViewData& data)
{
    const bool showsShortText = !data.ShowDamageDone;
    damageDetails->SetDamageTexts(data);
    damageDetails->SetBriefStatistics(data.BriefStatisticsText, showsShortText);
    damageDetails->SetBreakdownVisibility(data.ShowDamageDone && data.ShowBreakdown);
    damageDetails->SetTotalDamageVisibility(data.ShowDamageDone);

    const bool hasRewards = !data.Rewards.empty();
    damageDetails->SetActive(!hasRewards);
    stageRewards->SetActive(hasRewards);
    for (const Data::StageRewardViewData& reward : data.Rewards)
        stageRewards->AddReward(reward);
    shieldUiView->ShieldDetailsTimelineDirector().PlayFromStart();
    moreStatsButton->SetActive(data.ShowMoreStatsButton);
}

void BattleOverStateUiView::OnDisabled()
{
    endSubscription.End();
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
