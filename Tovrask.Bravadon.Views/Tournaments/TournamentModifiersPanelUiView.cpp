#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void TournamentModifierUiView::UpdateView(const TournamentModifierViewData& data)
{
    ShowSprite(*targetOriginIcon, data.Icon);
    color = ToQt(data.Color);
    Q_EMIT colorChanged();
    amountText->SetText(data.AmountText);
    forbiddenMark->SetActive(data.IsForbidden);
    if (data.ExceededLimit)
        exceededDirector->Play();
    else
        exceededDirector->Stop();
}

void TournamentModifiersPanelUiView::UpdateModifierViews(const std::vector<TournamentModifierViewData>& modifiers)
{
    while (currentModifierViews.size() < modifiers.size())
    {
        auto& view = Host::LoadView<TournamentModifierUiView>(*modifierUiViewPrefab, *rootObject);
        view.OnClicked().Add(
            [this, index = currentModifierViews.size(), &view] { OnModifierClicked.Raise(index, &view); });
        currentModifierViews.push_back(&view);
    }
    for (size_t i = 0; i < modifiers.size(); i++)
        currentModifierViews[i]->UpdateView(modifiers[i]);
}

}
