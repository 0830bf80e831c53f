#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Views
{

// Shows whether the next round brings an artifact or a champion. No screen uses it.
class NextRewardPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetUpScreenForRewardType(Data::BattleRewardType type)
    {
        artifactReward->SetActive(type == Data::BattleRewardType::Artifact);
        championReward->SetActive(type != Data::BattleRewardType::Artifact);
    }

private:
    HOST_PART(SceneObject, artifactReward) // a picture and a text, like championReward
    HOST_PART(SceneObject, championReward)
};

}
