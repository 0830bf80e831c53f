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
    int Tier = 0; // from 1; 0: none is reached yet
};

// A list of an army's artifacts. Ids are those of the catalog. Only ShowPotentialTier throws when one is not in it.
class IArtifactPanelUiView
{
public:
    virtual ~IArtifactPanelUiView() = default;

    virtual bool ShouldDisablePanelIfEmpty() const = 0;
    virtual void SetPanelEnabled(bool isEnabled) = 0;

    virtual void AddArtifact(const ArtifactViewData& data) = 0; // or updates it; it becomes the last one
    virtual void RemoveArtifact(const std::string& artifactId) = 0;
    virtual void RemoveAll() = 0;
    virtual std::vector<std::string> GetShownArtifacts() const = 0;

    virtual void BringToTop(const std::string& artifactId) = 0;
    virtual void ScrollToTop() = 0;
    virtual Host::SceneObject& GetArtifactTransform(
        const std::string& artifactId) const = 0; // its picture, or the list
    virtual void ShowPotentialTier(const std::string& artifactId, int tier, int potentialTier) = 0; // that is offered
    virtual void ShowArtifactActivation(const std::string& artifactId) = 0;
    virtual void ShowArtifactDeactivation(const std::string& artifactId) = 0; // after a moment
};

// A list whose artifacts can all turn into others at once.
class ITransformAllArtifactsView
{
public:
    virtual ~ITransformAllArtifactsView() = default;

    Base::Event<> OnTransformAllSignal; // None can be seen: now they are exchanged.

    virtual void PlayTransformAllArtifacts() = 0;
};

}
