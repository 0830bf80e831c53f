#include "Tovrask.Bravadon.Views/Rewards/CollectAnimationComponent.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* FlightTrackName = "FlightTrack";

}

void CollectAnimationComponent::OnCreated()
{
    SceneObject::OnCreated();
    timeline->Expect().Track(FlightTrackName);
    timeline->Expect().End();
    flight = Tovrask::Timeline::GetTweenTrack<float>(*timeline, FlightTrackName, [this](float way) { Move(way); });
    flight->FinalValue = 1;
    end = timeline->OnStopped.Subscribe([this] { OnCompleted.Raise(); });
}

void CollectAnimationComponent::SetIcon(const AssetReference& sprite)
{
    ShowSprite(*icon, sprite);
    if (championCard)
        championCard->SetActive(false);
}

void CollectAnimationComponent::SetChampion(const Data::ChampionPanelCardData& champion)
{
    Need(championCard).SetData(champion);
    championCard->SetProgressBarVisible(false);
    icon->SetActive(false);
}

void CollectAnimationComponent::Play(Host::Vector2 from, Host::SceneObject& newTarget)
{
    start = Host::Stage::Current().Screen().PointIn(*parentItem(), from);
    target = &newTarget;
    timeline->PlayFromStart();
}

void CollectAnimationComponent::Move(float way)
{
    if (!target)
        return;

    const Host::Screen& screen = Host::Stage::Current().Screen();
    const QPointF goal = screen.PointIn(*parentItem(), screen.CenterOf(*target.Get()));
    const QPointF arc(0, -4 * arcHeight * way * (1 - way));
    setPosition(start + (goal - start) * way + arc - QPointF(width(), height()) / 2);
}

}
