#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// Shows the rewards of a round as plain pictures while they are explained for the first time. The view destroys itself
// after its last animation.
class BattleRewardTutorialUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetRewards(const std::vector<std::shared_ptr<const Data::IRewardViewData>>& rewards);
    void PlayTransitionOut();

private:
    void AddArtifact(const Data::ArtifactRewardViewData& reward);
    void AddChampion(const Data::ChampionRewardViewData& reward);

    HOST_PART(SceneObject, artifactRewardsPanel)
    HOST_PART(SceneObject, championRewardsPanel)
    PART(QQuickItem, cardPositions)
    PART(QQmlComponent, championCardTemplate)
    PART(QQmlComponent, artifactCardTemplate)
    HOST_PART(Director, transitionOutDirector)
};

}
