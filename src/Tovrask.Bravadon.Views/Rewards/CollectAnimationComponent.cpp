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
    flight =
        Tovrask::Timeline::GetTweenTrack<float>(*timeline, FlightTrackName, [this](float progress) { Move(progress); });
    flight->FinalValue = 1;
    endSubscription = timeline->OnStopped.Subscribe(
        [this]
        {
            SetActive(false);
            OnCompleted.Raise();
        });
    SetActive(false);
}

void CollectAnimationComponent::Play(std::optional<Host::Vector2> from, Host::SceneObject& newTarget)
{
    if (from)
        start = Host::Stage::Current().Screen().PointIn(*parentItem(), *from);
    else
        start = position() + QPointF(width(), height()) / 2; // the current centre
    target = &newTarget;
    SetActive(true);
    Move(/*progress=*/0);
    timeline->PlayFromStart();
}

void CollectAnimationComponent::Move(float progress)
{
    if (!target)
        return;

    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QPointF goal = screen.PointIn(*parentItem(), screen.CenterOf(*target.Get()));
    const QPointF arc(0, -4 * arcHeight * progress * (1 - progress)); // highest in the middle of the flight
    setPosition(start + (goal - start) * progress + arc - QPointF(width(), height()) / 2);
}

}
