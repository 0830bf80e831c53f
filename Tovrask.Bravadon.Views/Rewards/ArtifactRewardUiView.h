#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"

namespace Tovrask::Bravadon::Views
{

// An artifact, what it does, and the tier that it would reach.
class ArtifactRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* artifactTitle MEMBER artifactTitle REQUIRED)
    Q_PROPERTY(Host::TextComponent* artifactDescription MEMBER artifactDescription REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ArtifactUiView* currentArtifactStatusView MEMBER currentArtifactStatusView REQUIRED)
    Q_PROPERTY(Host::ImageComponent* synergyIcon MEMBER synergyIcon REQUIRED) // of those whom it helps
    Q_PROPERTY(Host::SceneObject* textNewCard MEMBER textNewCard REQUIRED)

public:
    using RewardCardBase::RewardCardBase;

    void Init(const Data::IRewardViewData& reward) override;

private:
    Host::TextComponent* artifactTitle = nullptr;
    Host::TextComponent* artifactDescription = nullptr;
    ArtifactUiView* currentArtifactStatusView = nullptr;
    Host::ImageComponent* synergyIcon = nullptr;
    Host::SceneObject* textNewCard = nullptr;
};

}
