#pragma once

#include "Base/Event.h"

#include <string>
#include <vector>

namespace Host
{
class SceneObject;
}

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
}

namespace Tovrask::Bravadon::Views
{

struct ArtifactViewData
{
    std::string Id;
    const Config::ArtifactViewConfig* ViewConfig = nullptr;
    int Tier = 0; // from 1; 0 if no tier is reached yet
};

// A list of an army's artifacts, which are identified by their catalog ids. If an artifact is not in the list, only
// ShowPotentialTier throws.
class IArtifactPanelUiView
{
public:
    virtual ~IArtifactPanelUiView() = default;

    virtual bool ShouldDisablePanelIfEmpty() const = 0;
    virtual void SetPanelEnabled(bool isEnabled) = 0;

    virtual void AddArtifact(const ArtifactViewData& data) = 0; // Adds or updates the artifact and moves it to the end.
    virtual void RemoveArtifact(const std::string& artifactId) = 0;
    virtual void RemoveAll() = 0;
    virtual std::vector<std::string> GetShownArtifacts() const = 0;

    virtual void BringToTop(const std::string& artifactId) = 0;
    virtual void ScrollToTop() = 0;
    virtual Host::SceneObject& GetArtifactTransform(
        const std::string& artifactId) const = 0; // the artifact's picture, or the list if the artifact is not shown
    // Shows the tier that an offered artifact would reach.
    virtual void ShowPotentialTier(const std::string& artifactId, int tier, int potentialTier) = 0;
    virtual void ShowArtifactActivation(const std::string& artifactId) = 0;
    virtual void ShowArtifactDeactivation(const std::string& artifactId) = 0; // The effect starts after a short delay.
};

// A list that can replace all its artifacts at once.
class ITransformAllArtifactsView
{
public:
    virtual ~ITransformAllArtifactsView() = default;

    // Raised when all artifacts are hidden for a moment, so that listeners can replace them.
    Base::Event<> OnTransformAllSignal;

    virtual void PlayTransformAllArtifacts() = 0;
};

}
