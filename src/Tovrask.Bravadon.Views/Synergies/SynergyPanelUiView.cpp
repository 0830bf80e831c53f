#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float ReorderSeconds = 1;

}

void SynergyPanelUiView::AddSynergy(const SynergyViewData& data)
{
    if (SynergyUiView* existingView = FindView(data.SynergyData.Id))
        existingView->Update(data);
    else
        CreateView(data);
    synergiesUiPanel->Reorder(ReorderSeconds);
    synergiesUiPanel->ResetInitialPosition(); // scrolls to the top
}

void SynergyPanelUiView::CreateView(const SynergyViewData& data)
{
    const std::string& id = data.SynergyData.Id;
    auto& view = synergiesUiPanel->AddElement<SynergyUiView>(*synergyUiViewPrefab);
    synergyUiViews[id] = &view;
    Q_EMIT synergiesChanged();
    view.Init(data);
    view.OnClicked.Add([this, id, &view] { OnSynergyClicked.Raise(id, &view.SynergyIconTransform()); });
    view.OnActivationEnded.Add([this, id] { HandleActivationEnded(id); });
}

void SynergyPanelUiView::HandleActivationEnded(const std::string& id)
{
    if (activatingSynergyId != id)
        return; // Another synergy may have been activated during the animation.

    activatingSynergyId.clear();
    Reorder();
}

void SynergyPanelUiView::RemoveSynergy(const std::string& id)
{
    SynergyUiView* view = FindView(id);
    if (!view)
        return;

    // The synergies cannot be sorted while the growth of a synergy is shown, so such an animation ends now.
    for (const auto& [shownId, shown] : synergyUiViews)
        shown->CancelTimelines();
    synergyUiViews.erase(id);
    Q_EMIT synergiesChanged();
    synergiesUiPanel->RemoveElement(*view);
    synergiesUiPanel->Reorder(ReorderSeconds);
}

void SynergyPanelUiView::RemoveAllSynergies()
{
    activatingSynergyId.clear();
    for (const auto& [id, view] : synergyUiViews)
        synergiesUiPanel->RemoveElement(*view);
    synergyUiViews.clear();
    Q_EMIT synergiesChanged();
}

std::vector<SynergyViewData> SynergyPanelUiView::GetShownSynergies() const
{
    std::vector<SynergyViewData> shown;
    for (const auto& [id, view] : synergyUiViews)
        shown.push_back(view->ViewData());
    return shown;
}

void SynergyPanelUiView::BringToTop(const std::string& id)
{
    const SynergyUiView* view = FindView(id);
    if (!view)
        return;

    synergiesUiPanel->SetIndex(*view, 0);
    synergiesUiPanel->Reorder(ReorderSeconds);
    synergiesUiPanel->ResetInitialPosition(); // scrolls to the top
}

// Does nothing while a synergy must stay in front. This is the case while a dragged or selected champion would add to
// the synergy, and while the synergy's growth is shown.
void SynergyPanelUiView::Reorder()
{
    const bool hasPotentialSynergies =
        std::ranges::any_of(synergyUiViews, [](const auto& entry) { return entry.second->IsInPotentialState(); });
    if (!activatingSynergyId.empty() || hasPotentialSynergies)
        return;

    std::vector<const SynergyUiView*> views;
    for (const auto& [id, view] : synergyUiViews)
        views.push_back(view);
    std::ranges::stable_sort(views, {}, [](const SynergyUiView* view) { return view->ViewData().Order; });
    for (int index = 0; const SynergyUiView* view : views)
        synergiesUiPanel->SetIndex(*view, index++);
    synergiesUiPanel->Reorder(ReorderSeconds);
}

void SynergyPanelUiView::SetPotentialState(const std::string& id, bool isPotential)
{
    if (SynergyUiView* view = FindView(id))
        view->SetPotentialState(isPotential);
}

void SynergyPanelUiView::ShowSynergyIncreased(const std::string& id, Host::Vector2 screenPosition)
{
    SynergyUiView& view = GetSynergyView(id);
    synergiesUiPanel->SetIndex(view, 0);
    synergiesUiPanel->Reorder(); // without an animation, because a gem now flies to the synergy's new place
    view.ShowSynergyActivated(screenPosition);
    activatingSynergyId = id; // Keeps the synergy in front until its animation ends.
}

SynergyUiView* SynergyPanelUiView::FindView(const std::string& id) const
{
    const auto found = synergyUiViews.find(id);
    return found == synergyUiViews.end() ? nullptr : found->second;
}

SynergyUiView& SynergyPanelUiView::GetSynergyView(const std::string& id) const
{
    if (SynergyUiView* view = FindView(id))
        return *view;
    throw ArgumentException("Synergy " + id + " was not added to the panel!");
}

int SynergyPanelUiView::GetPositionInPanel(const std::string& id) const
{
    const SynergyUiView* view = FindView(id);
    if (!view)
        return 0; // Another finger may have released the synergy's last champion, which removes the synergy.

    return synergiesUiPanel->IndexOf(*view) + 1; // Positions start at 1.
}

void SynergyPanelUiView::DeselectAllSynergies() const
{
    for (const auto& [id, view] : synergyUiViews)
        view->ToggleSelectedState(false);
}

}
