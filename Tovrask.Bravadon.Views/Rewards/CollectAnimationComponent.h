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
    Q_PROPERTY(double arcHeight MEMBER arcHeight)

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

    HOST_PART(ImageComponent, icon)
    OPTIONAL_VIEW_PART(ChampionCardInstanceUiView, championCard) // or this one
    double arcHeight = 0;
    HOST_PART(Director, timeline)

    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> flight;
    QPointF start;
    Host::ScenePointer<Host::SceneObject> target;
    Subscription end;
};

}
