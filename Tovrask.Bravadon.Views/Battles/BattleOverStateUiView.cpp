#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"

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
        timeline->Expect().End();
    for (const auto& [timeline, loser] :
        {std::pair(playerWonDirector, enemyInfoPanel), std::pair(playerLostDirector, playerInfoPanel)})
    {
        timeline->Expect().Track(HealthChangeSequenceTrack);
        timeline->SetBinding(HealthChangeSequenceTrack, &loser->HealthChangeDirector());
    }
}

void BattleOverStateUiView::SetHeroes(const std::string& playerHeroId, const std::string& enemyHeroId)
{
    playerHero->SetCharacter(QString::fromStdString(playerHeroId));
    enemyHero->SetCharacter(QString::fromStdString(enemyHeroId));
}

void BattleOverStateUiView::SetPlayers(const Data::TournamentPlayerViewData& player,
    const Data::TournamentPlayerViewData& enemy, Data::BattleResult battleResult)
{
    playerInfoPanel->UpdateTournamentPlayerView(player);
    enemyInfoPanel->UpdateTournamentPlayerView(enemy);
    if (battleResult == Data::BattleResult::Lost && player.ShowHealth)
        playerInfoPanel->PrepareHealthChange(*player.Player.Army->Hero);
    if (battleResult == Data::BattleResult::Won && enemy.ShowHealth)
        enemyInfoPanel->PrepareHealthChange(*enemy.Player.Army->Hero);
}

void BattleOverStateUiView::ShowBattleResult(Data::BattleResult battleResult)
{
    result = &GetBattleResultDirector(battleResult);
    resultEnd = result->OnStopped.Subscribe(
        [this]
        {
            result = nullptr;
            resultEnd.End();
            for (HeroDetailsUiView* panel : {playerInfoPanel, enemyInfoPanel})
                panel->EndHealthChange();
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
    damageDetails->SetDamageTexts(data);
    damageDetails->SetBriefStatistics(data.BriefStatisticsText, !data.ShowDamageDone);
    damageDetails->SetBreakdownVisibility(data.ShowDamageDone);
    damageDetails->SetTotalDamageVisibility(data.ShowDamageDone);
    damageDetails->SetActive(true);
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
