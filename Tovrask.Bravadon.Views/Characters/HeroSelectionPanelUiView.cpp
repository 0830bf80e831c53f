#include "Tovrask.Bravadon.Views/Characters/HeroSelectionPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

void ClickableHeroUiView::Init(const HeroDetailsViewData& hero) const
{
    ShowSprite(*icon, hero.HeroViewData.HeroIcon);
    level->SetActive(!hero.HeroViewData.HideHeroLevel);
    level->SetLevelSprite(hero.HeroViewData.LevelBadgeIcon);
    level->SetLevel(hero.HeroViewData.HeroLevel);
    selectedGlow->SetActive(hero.IsHeroActive);
    upgradableIndicator->SetActive(hero.IsHeroUpgradable);
}

void HeroSelectionPanelUiView::SetHeroes(const std::vector<HeroDetailsViewData>& heroes)
{
    for (const HeroDetailsViewData& hero : heroes)
    {
        ClickableHeroUiView*& cell = cells[hero.HeroId];
        if (!cell)
        {
            cell = &list->AddElement<ClickableHeroUiView>(*heroPrefab);
            cell->OnClicked().Add([this, id = hero.HeroId] { OnHeroChanged.Raise(id); });
        }
        cell->Init(hero);
    }
    list->Reorder();
}

}
