#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

#include "Base/Random.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

std::string NewId()
{
    static int64_t count = 0;
    return "fx" + std::to_string(++count);
}

}

FxComponent::FxComponent(QQuickItem* parent) : SceneObject(parent), id(NewId()) {}

FxComponent::~FxComponent() { EndDelay(); }

Host::Director* FxComponent::CurrentlyPlayingDirector() const { return currentDirector; }

bool FxComponent::CanPlay() const { return Random::Range(0.f, 100.f) < probability; }

void FxComponent::OnCreated()
{
    SceneObject::OnCreated();
    for (Host::ISceneObject* child : Children())
    {
        if (auto* director = dynamic_cast<Host::Director*>(child))
        {
            directors.push_back(director);
            directorSubscriptions.push_back(director->OnStopped.Subscribe(this, &FxComponent::OnDirectorStopped));
        }
    }
}

// A delayed effect must not start after its view has returned to the pool.
void FxComponent::OnDisabled()
{
    Stop();
    SceneObject::OnDisabled();
}

void FxComponent::Play(FxDataPointer fxData)
{
    EndDelay();
    isPlaying = true;
    if (minimumDelay <= 0 && maximumDelay <= 0)
        return PlayRandomTimeline(std::move(fxData));

    // An effect with a delay is always stopped before it plays again, so no older timeline runs during the delay.
    delay = Timers::Timer::Create(Random::Range(minimumDelay, maximumDelay));
    delay->AddListener(
        [this, fxData = std::move(fxData)]
        {
            delay = nullptr; // The timer exists until its listener has returned.
            PlayRandomTimeline(fxData);
        });
    delay->Start();
}

void FxComponent::PlayRandomTimeline(FxDataPointer)
{
    if (directors.empty())
        throw NullReferenceException("Timeline not set");

    currentDirector = Random::Pick(directors);
    currentDirector->PlayFromStart();
    OnPlay.Raise(this);
}

void FxComponent::Stop()
{
    if (currentDirector)
        currentDirector->Stop(); // This calls OnDirectorStopped.
    if (delay)
    {
        EndDelay(); // The effect has not begun, so no director reports the stop.
        ReportStop();
    }
}

void FxComponent::EndDelay()
{
    const std::shared_ptr<Timers::Timer> ended = std::exchange(delay, nullptr);
    if (ended)
        ended->Destroy();
}

void FxComponent::OnDirectorStopped(Host::Director* director)
{
    if (director != currentDirector)
        return; // An older timeline has ended after the start of a newer one.

    currentDirector = nullptr;
    ReportStop();
}

void FxComponent::ReportStop()
{
    isPlaying = false;
    OnStopped.Raise(this);
}

}
