#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void TournamentModifierUiView::UpdateView(const Data::TournamentModifierViewData& data)
{
    viewData = data;
    ShowSprite(*targetOriginIcon, data.Icon);
    forbiddenMark->SetActive(data.IsForbidden);
    if (data.Color)
    {
        color = ToQt(*data.Color);
        Q_EMIT colorChanged();
    }
    ShowTexts(data);
    UpdateExceededAnimation();
    if (IsActive() && data.ExceededLimit)
        cellVisibleDirector->PlayFromStart(); // The rule appears again, to draw attention to it.
}

// Each template has only the texts for which it has room.
void TournamentModifierUiView::ShowTexts(const Data::TournamentModifierViewData& data)
{
    if (amountText)
        amountText->SetText(data.AmountText);
    if (limitText)
        limitText->SetText(data.LimitText);
    if (targetNameText)
        targetNameText->SetText(data.ClassOriginName);
    if (descriptionText)
        descriptionText->SetText(data.DescriptionText);
}

void TournamentModifierUiView::SetVisible(bool isVisible)
{
    if (isVisible == IsActive())
        return;

    SetActive(isVisible);
    if (!isVisible)
        return;

    cellVisibleDirector->PlayFromStart();
    UpdateExceededAnimation(); // Animations cannot start while the rule is invisible.
}

void TournamentModifierUiView::UpdateExceededAnimation()
{
    if (!exceededDirector)
        return;

    if (viewData.ExceededLimit)
        exceededDirector->Play();
    else
        exceededDirector->Stop();
}

TournamentModifierUiView& TournamentModifiersPanelUiView::InstantiateModifierView(
    const AssetBundles::ViewTemplate& uiViewPrefab, const Data::TournamentModifierViewData& data)
{
    auto& view = *As<TournamentModifierUiView>(&uiViewPrefab.Create(this));
    view.MoveTo(*rootObject, Host::Placement::KeepLocal);
    view.SetVisible(false);
    view.UpdateView(data);
    view.OnClicked().Add([this, index = currentModifierViews.size(), &view] { OnModifierClicked.Raise(index, &view); });
    currentModifierViews.push_back(&view);
    return view;
}

void TournamentModifiersPanelUiView::UpdateModifierView(size_t index, const Data::TournamentModifierViewData& data)
{
    if (index < currentModifierViews.size())
        currentModifierViews[index]->UpdateView(data);
}

void TournamentModifiersPanelUiView::DestroyAllModifierViews()
{
    for (TournamentModifierUiView* view : std::exchange(currentModifierViews, {}))
        view->Destroy();
}

void TournamentModifiersPanelUiView::Show()
{
    for (TournamentModifierUiView* view : currentModifierViews)
        view->SetVisible(true);
}

void TournamentModifiersPanelUiView::Hide()
{
    for (TournamentModifierUiView* view : currentModifierViews)
        view->SetVisible(false);
}

}
