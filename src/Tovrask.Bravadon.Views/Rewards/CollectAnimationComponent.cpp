#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* FlightTrackName = "FlightTrack";

}

void CollectAnimationComponent::OnCreated()
{
    SceneObject::OnCreated();
    timeline->MustHave().End();
    flight = Tovrask::Timeline::GetTweenTrack<float>(*timeline, FlightTrackName, [this](float way) { Move(way); });
    flight->FinalValue = 1;
    end = timeline->OnStopped.Subscribe(
        [this]
        {
            SetActive(false);
            OnCompleted.Raise();
        });
    SetActive(false);
}

void CollectAnimationComponent::Play(std::optional<Host::Vector2> from, Host::SceneObject& newTarget)
{
    start = from ? Host::Stage::Current().Screen().PointIn(*parentItem(), *from)
                 : position() + QPointF(width(), height()) / 2;
    target = &newTarget;
    SetActive(true);
    Move(0);
    timeline->PlayFromStart();
}

void CollectAnimationComponent::Move(float way)
{
    if (!target)
        return;

    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QPointF goal = screen.PointIn(*parentItem(), screen.CenterOf(*target.Get()));
    const QPointF arc(0, -4 * arcHeight * way * (1 - way)); // highest at half the way
    setPosition(start + (goal - start) * way + arc - QPointF(width(), height()) / 2);
}

}
