#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"

namespace Tovrask::Bravadon::Views
{

// Tells whether the next round brings an artifact or a champion. No screen shows it.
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
    HOST_PART(SceneObject, artifactReward) // Each is a picture and a text.
    HOST_PART(SceneObject, championReward)
};

}
