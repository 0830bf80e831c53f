#include "Tovrask.Bravadon.Views/Battles/BattleStatsCellUiView.h"

#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

using Data::DetailedDamageTab;

namespace
{

constexpr const char* TotalTrackName = "TotalBarTrack";
constexpr const char* AutoAttackTrackName = "AutoAttackBarTrack";

std::string Rounded(float amount) { return std::to_string(std::lrint(amount)); }

}

void BattleStatsCellUiView::OnCreated()
{
    SceneObject::OnCreated();
    const auto makeTrack = [this](const char* track, Host::ImageComponent& bar)
    {
        return Tovrask::Timeline::GetTweenTrack<float>(
            *introDirector, track, [&bar](float share) { bar.SetFillAmount(std::clamp(share, 0.f, 1.f)); });
    };
    totalBarTrack = makeTrack(TotalTrackName, *totalBar);
    autoAttackBarTrack = makeTrack(AutoAttackTrackName, *autoAttackBar);
}

void BattleStatsCellUiView::SetData(const Data::ChampionStatsViewData& champion, DetailedDamageTab tab)
{
    championCard->SetData(champion.CardData);
    championCard->SetProgressBarVisible(false);
    championCard->SetLevelBadgeVisible(
        !champion.HideChampionLevel && !champion.CardData.ChampionPanelData.UnknownLevel);
    deathMark->SetActive(champion.IsDead);
    damageBreakdown->SetActive(tab == DetailedDamageTab::DealtDamage);
    switch (tab)
    {
    case DetailedDamageTab::DealtDamage:
        ShowTotal(champion.Name, champion.TotalDamageDealt, champion.TotalDamagePercentage);
        return ShowDamageBreakdown(champion);
    case DetailedDamageTab::ReceivedDamage:
        return ShowTotal(champion.Name, champion.ReceivedDamage, champion.ReceivedDamagePercentage);
    case DetailedDamageTab::HealingDone:
        return ShowTotal(champion.Name, champion.HealingDone, champion.HealingDonePercentage);
    }
}

// Heroes only use abilities, so their damage has no breakdown. The tab ReceivedDamage shows no heroes.
void BattleStatsCellUiView::SetData(const Data::HeroStatsViewData& hero, DetailedDamageTab tab)
{
    heroUiView->Initialize(hero.HeroViewData);
    damageBreakdown->SetActive(false);
    if (tab == DetailedDamageTab::HealingDone)
        ShowTotal(hero.Name, hero.HealingDone, hero.HealingDonePercentage);
    else
        ShowTotal(hero.Name, hero.TotalDamageDealt, hero.TotalDamageDealtPercentage);
}

void BattleStatsCellUiView::SetLookOf(const BattleStatsCellUiView& other)
{
    isMirrored = other.isMirrored;
    barColors = other.barColors;
    Q_EMIT lookChanged();
}

void BattleStatsCellUiView::ShowTotal(const std::string& name, float amount, float share)
{
    characterNameText->SetText(name);
    totalText->SetText(Rounded(amount));
    totalBarTrack->FinalValue = share;
}

void BattleStatsCellUiView::ShowDamageBreakdown(const Data::ChampionStatsViewData& champion)
{
    autoAttackDamageText->SetText(Rounded(champion.AutoAttackDamage));
    abilityDamageText->SetText(Rounded(champion.AbilityDamage));
    // If the total bar is empty, its part for attacks must be empty, too.
    autoAttackBarTrack->FinalValue = champion.TotalDamagePercentage > 0 ? champion.AutoAttackDamagePercentage : 0;
}

}
