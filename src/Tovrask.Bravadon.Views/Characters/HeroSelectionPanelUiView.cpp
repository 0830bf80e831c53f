#include "Tovrask.Bravadon.Views/Characters/HeroSelectionPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

void ClickableHeroUiView::SetData(const HeroDetailsViewData& hero) const
{
    heroUiView->Initialize(hero.HeroViewData);
    selectedGlow->SetActive(hero.IsHeroActive);
    upgradableIndicator->SetActive(hero.IsHeroUpgradable);
}

void HeroSelectionPanelUiView::SetHeroes(const std::vector<HeroDetailsViewData>& heroes)
{
    for (int index = 0; const HeroDetailsViewData& hero : heroes)
    {
        ClickableHeroUiView*& cell = cells[hero.HeroId];
        if (!cell)
        {
            cell = &list->AddElement<ClickableHeroUiView>(*heroPrefab);
            cell->OnClicked().Add([this, id = hero.HeroId] { OnHeroChanged.Raise(id); });
        }
        cell->SetData(hero);
        list->SetIndex(*cell, index++);
    }
    list->Reorder();
}

void HeroSelectionPanelUiView::ScrollToHero(const std::string& heroId)
{
    const auto cell = cells.find(heroId);
    if (cell == cells.end())
        return;

    const double centered = cell->second->x() + (cell->second->width() - list->width()) / 2;
    list->SetPosition(centered); // A hero near an end of the list cannot be centered.
}

}
