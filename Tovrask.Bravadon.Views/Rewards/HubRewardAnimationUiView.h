#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// What was won flies across this.
class HubRewardAnimationUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    CollectAnimationComponent& AddReward() { return Host::LoadView<CollectAnimationComponent>(*rewardPrefab, *this); }

private:
    PART(QQmlComponent, rewardPrefab) // a CollectAnimationComponent
};

}
