#include "Tovrask.Bravadon.Views/Home/HeroDetailsUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void HeroDetailsUiView::UpdateTournamentPlayerView(const Data::TournamentPlayerViewData& player)
{
    playerNameText->SetText(player.NameWithFlag);
    levelBadge->SetActive(player.HeroViewData && !player.HeroViewData->HideHeroLevel);
    if (const auto& hero = player.HeroViewData)
    {
        ShowSprite(*heroImage, hero->HeroIcon);
        ShowSprite(*levelBadgeImage, hero->LevelBadgeIcon);
        levelText->SetText(hero->UnknownLevel ? "?" : std::to_string(hero->HeroLevel));
    }

    HeroStatsBaseUiView& stats = statsOverride ? *statsOverride : *statsUiView;
    const Data::HeroData* heroData = player.Player.Army ? player.Player.Army->Hero.Get() : nullptr;
    stats.SetData(heroData, player.ShowHealth, /*animateHealthChange=*/false);
}

HeroStatsBaseUiView& HeroDetailsUiView::CreateCustomHeroStatsUiView(const AssetBundles::ViewTemplate& stats)
{
    // The custom stats take the place of the health. Without a hero, statsUiView hides the health.
    statsUiView->SetData(/*hero=*/nullptr, /*showHealth=*/false, /*animateHealthChange=*/false);
    statsOverride = As<HeroStatsBaseUiView>(&stats.Create(statsUiView));
    return *statsOverride;
}

}
