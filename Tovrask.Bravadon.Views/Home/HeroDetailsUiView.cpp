#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void HeroDetailsUiView::OnCreated()
{
    SceneObject::OnCreated();
    constexpr const char* HealthTrackName = "HealthTrack";
    healthChangeDirector->Expect().Track(HealthTrackName);
    healthTrack = Tovrask::Timeline::GetTweenTrack<float>(
        *healthChangeDirector, HealthTrackName, [this](float health) { ShowHealth(health); });
}

void HeroDetailsUiView::UpdateTournamentPlayerView(const Data::TournamentPlayerViewData& player)
{
    playerNameText->SetText(player.NameWithFlag);
    if (const auto& hero = player.HeroViewData)
    {
        ShowSprite(*heroImage, hero->HeroIcon);
        ShowSprite(*levelBadgeImage, hero->LevelBadgeIcon);
        levelBadge->SetActive(!hero->HideHeroLevel);
        levelText->SetText(hero->UnknownLevel ? "?" : std::to_string(hero->HeroLevel));
    }

    healthPanel->SetActive(player.ShowHealth);
    if (!player.ShowHealth)
        return;

    const Data::HeroData& health = *player.Player.Army->Hero;
    maxHealth = health.MaxHealth;
    healthTrack->FinalValue = health.Health();
    EndHealthChange();
}

void HeroDetailsUiView::PrepareHealthChange(const Data::HeroData& hero)
{
    healthTrack->StartValue = hero.Health() + hero.HealthLostInLastBattle;
    ShowHealth(healthTrack->StartValue);
}

void HeroDetailsUiView::EndHealthChange() { ShowHealth(healthTrack->FinalValue); }

void HeroDetailsUiView::ShowHealth(float newHealth)
{
    healthFill->SetFillAmount(maxHealth > 0 ? newHealth / maxHealth : 0);
    healthText->SetText(Format("{0}/{1}", std::ceil(newHealth), maxHealth));
}

}
