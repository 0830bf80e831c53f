#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ArtifactUiView::OnCreated()
{
    if (button)
        button->OnClicked.Add([this] { OnClicked.Raise(); });
}

void ArtifactUiView::Init(const Config::ArtifactViewConfig& config)
{
    viewConfig = &config;
    ShowSprite(*icon, config.artifactIcon);
    icon->setScale(config.artifactIconScaleMultiplier);
}

// There are two kinds of marks: for reached tiers, and for the tiers that an offered artifact would add.
void ArtifactUiView::SetTier(int artifactTier, int potentialTier)
{
    tier = std::min(artifactTier, MostMarksPerKind);
    potentialTiers = std::clamp(potentialTier - artifactTier, 0, MostMarksPerKind);
    Q_EMIT tierChanged();
}

void ArtifactUiView::ToggleSelectedState(bool isSelected) const
{
    if (backgroundSelected)
        backgroundSelected->SetActive(isSelected);
}

void ArtifactUiView::PlayActivationTimeline() const
{
    if (activationTimeline)
        activationTimeline->PlayFromStart();
}

void ArtifactUiView::PlayDeactivationTimeline() const
{
    if (deactivationTimeline)
        deactivationTimeline->PlayFromStartWithDelay(deactivationDelay);
}

void ArtifactUiView::SetLocked() const
{
    icon->SetTint(lockedColor);
    if (lockedView)
        lockedView->SetActive(true);
}

}
