#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Data
{
struct ChampionPanelCardData;
struct HeroViewData;
}

namespace Tovrask::Bravadon::Views
{

// The area across which rewards fly into a hub.
class HubRewardAnimationUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float initialDelay MEMBER initialDelay)               // in seconds
    Q_PROPERTY(float delayBetweenRewards MEMBER delayBetweenRewards) // in seconds

public:
    using SceneObject::SceneObject;

    float InitialDelay() const { return initialDelay; }
    float DelayBetweenRewards() const { return delayBetweenRewards; }

    CollectAnimationComponent& AddCurrency(const AssetReference& icon);
    CollectAnimationComponent& AddArtifact(const AssetReference& icon, float iconScale);
    CollectAnimationComponent& AddChampion(const Data::ChampionPanelCardData& champion);
    CollectAnimationComponent& AddHero(const Data::HeroViewData& hero);

private:
    float initialDelay = 0.1f;
    float delayBetweenRewards = 0.2f;

    // Each of these templates creates a CollectAnimationComponent. Its property `cargo` is the item that shows the
    // reward.
    PART(QQmlComponent, currencyReward)
    PART(QQmlComponent, artifactReward)
    PART(QQmlComponent, championReward)
    PART(QQmlComponent, heroReward)
};

}
