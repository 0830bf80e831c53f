#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void HeroUiView::Initialize(const Data::HeroViewData& hero) const
{
    ShowSprite(*icon, hero.HeroIcon);
    ShowSprite(*border, hero.HeroRarityBorder);
    icon->SetOverlay(Qt::transparent); // undoes SetDarkFaction
    levelBadge->SetLevelSprite(hero.LevelBadgeIcon);
    if (hero.UnknownLevel)
        levelBadge->SetUnknownLevel();
    else
        levelBadge->SetLevel(hero.HeroLevel);
    SetLevelBadgeVisibility(!hero.HideHeroLevel);
}

void HeroUiView::SetDarkFaction() const { icon->SetOverlay(SilhouetteColor); }

}
