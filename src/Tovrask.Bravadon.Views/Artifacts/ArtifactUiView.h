#pragma once

#include "Tovrask.Bravadon.Views/Artifacts/IArtifactPanelUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// An artifact's picture with a mark for each tier.
class ArtifactUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tier READ Tier NOTIFY tierChanged) // the number of marks for reached tiers
    // the number of marks for the tiers that an offered artifact would add
    Q_PROPERTY(int potentialTiers READ PotentialTiers NOTIFY tierChanged)
    Q_PROPERTY(double deactivationDelay MEMBER deactivationDelay)
    Q_PROPERTY(QColor lockedColor MEMBER lockedColor)

public:
    using SceneObject::SceneObject;

    Event<> OnClicked;

    void Init(const Config::ArtifactViewConfig& config);
    const Config::ArtifactViewConfig& ViewConfig() const { return *viewConfig; }
    void SetTier(int artifactTier, int potentialTier);

    void ToggleSelectedState(bool isSelected) const;
    void PlayActivationTimeline() const;
    void PlayDeactivationTimeline() const;
    void SetLocked() const; // for an artifact that is unlocked at a higher level of the hero

    Host::SceneObject& IconTransform() const { return *icon; }

Q_SIGNALS:
    void tierChanged();

protected:
    void OnCreated() override;

private:
    static constexpr int MostMarksPerKind = 3;

    int Tier() const { return tier; }
    int PotentialTiers() const { return potentialTiers; }

    const Config::ArtifactViewConfig* viewConfig = nullptr;
    int tier = 0;
    int potentialTiers = 0;
    HOST_PART(ImageComponent, icon)
    OPTIONAL_HOST_PART(Director, activationTimeline)
    OPTIONAL_HOST_PART(Director, deactivationTimeline)
    double deactivationDelay = 1;
    OPTIONAL_HOST_PART(SceneObject, backgroundSelected)
    OPTIONAL_HOST_PART(SceneObject, lockedView)
    QColor lockedColor = Qt::gray;
    OPTIONAL_VIEW_PART(ButtonComponent, button) // Without a button, the artifact cannot be tapped.
};

}
