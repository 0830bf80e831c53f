#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// Something that was won flies to its place.
class CollectAnimationComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* icon MEMBER icon REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ChampionCardInstanceUiView* championCard MEMBER championCard REQUIRED) // or this one
    Q_PROPERTY(double arcHeight MEMBER arcHeight)
    Q_PROPERTY(Host::Director* timeline MEMBER timeline REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<> OnCompleted;

    void SetIcon(const AssetReference& sprite);
    void SetChampion(const Data::ChampionPanelCardData& champion);
    void Play(Host::Vector2 from, Host::SceneObject& newTarget); // It follows a target that moves.

protected:
    void OnCreated() override;

private:
    void Move(float way);

    Host::ImageComponent* icon = nullptr;
    ChampionCardInstanceUiView* championCard = nullptr;
    double arcHeight = 0;
    Host::Director* timeline = nullptr;

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> flight;
    QPointF start;
    Host::ScenePointer<Host::SceneObject> target;
    Subscription end;
};

}
