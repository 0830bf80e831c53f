#pragma once

#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ReorderableScrollComponent.h"

#include <QtQml/QQmlComponent>

#include <map>

namespace Tovrask::Bravadon::Views
{

// Artifacts in a row.
class ArtifactsPanelUiView : public Host::SceneObject, public IArtifactPanelUiView, public ITransformAllArtifactsView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shouldDisablePanelIfEmpty MEMBER shouldDisablePanelIfEmpty)

public:
    using SceneObject::SceneObject;

    Event<std::string, Host::SceneObject*> OnArtifactClicked; // with the artifact's id and picture

    bool ShouldDisablePanelIfEmpty() const override { return shouldDisablePanelIfEmpty; }
    void SetPanelEnabled(bool isEnabled) override { SetActive(isEnabled); }
    void AddArtifact(const ArtifactViewData& data) override;
    void RemoveArtifact(const std::string& artifactId) override;
    void RemoveAll() override;
    std::vector<std::string> GetShownArtifacts() const override;
    void BringToTop(const std::string& artifactId) override;
    void ScrollToTop() override { artifactsUiPanel->ResetInitialPosition(); }
    Host::SceneObject& GetArtifactTransform(const std::string& artifactId) const override;
    void ShowPotentialTier(const std::string& artifactId, int tier, int potentialTier) override;
    void ShowArtifactActivation(const std::string& artifactId) override;
    void ShowArtifactDeactivation(const std::string& artifactId) override;

    void PlayTransformAllArtifacts() override { transformAllDirector->PlayFromStart(); }
    Q_INVOKABLE void SignalTransformAll() { OnTransformAllSignal.Raise(); }

    ArtifactUiView& GetArtifactView(const std::string& artifactId) const; // Throws if the artifact is not in the panel.
    int GetPositionInPanel(const std::string& artifactId) const;          // from 1
    size_t GetNumberOfUiViews() const { return artifactUiViews.size(); }
    void DeselectAllArtifacts() const;

protected:
    void OnCreated() override;

private:
    ArtifactUiView* FindView(const std::string& artifactId) const; // null if the artifact is not in the panel

    bool shouldDisablePanelIfEmpty = false;
    PART(QQmlComponent, artifactUiViewPrefab) // an ArtifactUiView
    VIEW_PART(ReorderableScrollComponent, artifactsUiPanel)
    HOST_PART(Director, transformAllDirector)
    std::map<std::string, ArtifactUiView*> artifactUiViews;
};

}
