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

public:
    using RewardCardBase::RewardCardBase;

    void Init(const Data::IRewardViewData& reward) override;

private:
    HOST_PART(TextComponent, artifactTitle)
    HOST_PART(TextComponent, artifactDescription)
    VIEW_PART(ArtifactUiView, currentArtifactStatusView)
    HOST_PART(ImageComponent, synergyIcon) // of those whom it helps
    HOST_PART(SceneObject, textNewCard)
};

}
