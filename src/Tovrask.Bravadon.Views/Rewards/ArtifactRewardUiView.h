#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"

namespace Tovrask::Bravadon::Views
{

// Shows an artifact, its effect, and the tier that it reaches with this reward.
class ArtifactRewardUiView : public Tovrask::Bravadon::Views::RewardCardBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor rarityColor MEMBER rarityColor NOTIFY rarityColorChanged)

public:
    using RewardCardBase::RewardCardBase;

    void Init(const Data::IRewardViewData& reward) override;

Q_SIGNALS:
    void rarityColorChanged();

private:
    HOST_PART(TextComponent, artifactTitle)
    HOST_PART(TextComponent, artifactDescription)
    VIEW_PART(ArtifactUiView, currentArtifactStatusView)
    HOST_PART(ImageComponent, synergyIcon) // the class or origin that the artifact helps
    HOST_PART(SceneObject, textNewCard)
    QColor rarityColor = Qt::gray;
};

}
