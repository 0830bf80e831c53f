#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float ReorderSeconds = 1;

}

void ArtifactsPanelUiView::OnCreated()
{
    SceneObject::OnCreated();
    transformAllDirector->MustHave().Signal(*this, "SignalTransformAll");
}

void ArtifactsPanelUiView::AddArtifact(const ArtifactViewData& data)
{
    ArtifactUiView* view = FindView(data.Id);
    if (!view)
    {
        view = &artifactsUiPanel->AddElement<ArtifactUiView>(*artifactUiViewPrefab);
        artifactUiViews[data.Id] = view;
        view->Init(*data.ViewConfig);
        view->OnClicked.Add([this, id = data.Id, view] { OnArtifactClicked.Raise(id, &view->IconTransform()); });
    }
    view->SetTier(data.Tier, /*potentialTier=*/0);
    // An artifact that was already shown also moves to the end, so that the panel has the order of the calls.
    artifactsUiPanel->SetIndex(*view, static_cast<int>(artifactUiViews.size()) - 1);
    artifactsUiPanel->Reorder(ReorderSeconds);
}

void ArtifactsPanelUiView::RemoveArtifact(const std::string& artifactId)
{
    ArtifactUiView* view = FindView(artifactId);
    if (!view)
        return;

    artifactUiViews.erase(artifactId);
    artifactsUiPanel->RemoveElement(*view);
    artifactsUiPanel->Reorder(ReorderSeconds);
}

void ArtifactsPanelUiView::RemoveAll()
{
    for (const auto& [id, view] : std::exchange(artifactUiViews, {}))
        artifactsUiPanel->RemoveElement(*view);
}

std::vector<std::string> ArtifactsPanelUiView::GetShownArtifacts() const
{
    std::vector<std::string> shown;
    for (const auto& [id, view] : artifactUiViews)
        shown.push_back(id);
    return shown;
}

void ArtifactsPanelUiView::BringToTop(const std::string& artifactId)
{
    if (const ArtifactUiView* view = FindView(artifactId))
    {
        artifactsUiPanel->SetIndex(*view, 0);
        artifactsUiPanel->Reorder(ReorderSeconds);
    }
}

Host::SceneObject& ArtifactsPanelUiView::GetArtifactTransform(const std::string& artifactId) const
{
    const ArtifactUiView* view = FindView(artifactId);
    return view ? view->IconTransform() : *artifactsUiPanel;
}

void ArtifactsPanelUiView::ShowPotentialTier(const std::string& artifactId, int tier, int potentialTier)
{
    GetArtifactView(artifactId).SetTier(tier, potentialTier);
}

void ArtifactsPanelUiView::ShowArtifactActivation(const std::string& artifactId)
{
    if (const ArtifactUiView* view = FindView(artifactId))
        view->PlayActivationTimeline();
}

void ArtifactsPanelUiView::ShowArtifactDeactivation(const std::string& artifactId)
{
    if (const ArtifactUiView* view = FindView(artifactId))
    {
        ScrollToTop();
        view->PlayDeactivationTimeline();
    }
}

ArtifactUiView* ArtifactsPanelUiView::FindView(const std::string& artifactId) const
{
    const auto found = artifactUiViews.find(artifactId);
    return found == artifactUiViews.end() ? nullptr : found->second;
}

ArtifactUiView& ArtifactsPanelUiView::GetArtifactView(const std::string& artifactId) const
{
    if (ArtifactUiView* view = FindView(artifactId))
        return *view;
    throw ArgumentException("Artifact " + artifactId + " was not added to the panel!");
}

int ArtifactsPanelUiView::GetPositionInPanel(const std::string& artifactId) const
{
    return artifactsUiPanel->IndexOf(GetArtifactView(artifactId)) + 1;
}

void ArtifactsPanelUiView::DeselectAllArtifacts() const
{
    for (const auto& [id, view] : artifactUiViews)
        view->ToggleSelectedState(false);
}

}
