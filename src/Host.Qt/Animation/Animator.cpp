#include "Host.Qt/Animation/Animator.h"

#include "Host.Qt/Timelines/PropertyTrack.h"
#include "Host/Platform.h"

#include <algorithm>

namespace Host
{

Animator::Animator(QQuickItem* parent) : SceneObject(parent), player(new Director(this))
{
    player->clock = Director::Manual;
}

void Animator::SetStates(AnimatorStates* newStates)
{
    if (states == newStates)
        return;

    Leave();
    states = newStates;
    if (HasBegun() && IsActiveInHierarchy()) // Otherwise, OnEnabled enters the first state later.
        EnterFirstState();
}

void Animator::SetParameter(const std::string& name, bool value)
{
    if (value)
        parameters.insert(name);
    else
        parameters.erase(name);
}

void Animator::SetTrigger(const std::string& name)
{
    SetParameter(name, true);
    triggers.insert(name);
}

void Animator::ResetTrigger(const std::string& name)
{
    SetParameter(name, false);
    triggers.erase(name);
}

void Animator::Play(const std::string& state)
{
    const QString name = QString::fromStdString(state);
    const QList<AnimatorState*>& all = Base::Need(states).States();
    const auto found = std::ranges::find(all, name, &AnimatorState::name);
    if (found == all.end())
        throw Base::ArgumentException(Name() + " has no state " + state + ".", "state");
    Enter(**found);
}

void Animator::OnEnabled()
{
    frameSubscription = Platform::Current().frames.During(FrameStage::Animators).Subscribe(this, &Animator::Step);
    if (!current)
        EnterFirstState();
}

void Animator::OnDisabled()
{
    frameSubscription.End();
    if (keepsState)
        return;

    // Leave() is not called, because disabling an animator does not count as leaving its state: OnLeft is not raised.
    player->Stop();
    current = nullptr;
    currentName.clear();
}

void Animator::Step(const Frame& frame)
{
    if (isFrozen || !current || frame.duration <= 0)
        return;

    FollowTransitions(); // Listeners of OnEntered and OnLeft must not disable the animator, so `current` is not null.
    // `player` stops when the animator is disabled, so it must start again. A state without a timeline plays nothing.
    if (current->asset && !player->IsPlaying())
    {
        player->SetTime(elapsed);
        player->Play();
    }
    const double seconds = frame.duration * speed;
    elapsed += seconds;
    player->Advance(seconds);
    CountLoops();
}

void Animator::FollowTransitions()
{
    const auto canFollow = [this](const Transition& transition)
    { return transition.to != currentName && Parameter(transition.parameter) == transition.value; };
    const auto next = std::ranges::find_if(transitions, canFollow);
    if (next == transitions.end())
        return;

    if (triggers.contains(next->parameter))
        ResetTrigger(next->parameter);
    Play(next->to);
}

// Raises OnLooped when a loop of the current state has started. This includes the first loop.
void Animator::CountLoops()
{
    const double duration = current->asset ? current->asset->Duration() : 0;
    if (!current->loops || duration <= 0)
        return;

    const int finishedLoops = static_cast<int>(elapsed / duration);
    if (finishedLoops < startedLoops)
        return;

    startedLoops = finishedLoops + 1;
    OnLooped.Raise(CurrentState());
}

void Animator::EnterFirstState()
{
    transitions.clear();
    if (!states || states->States().isEmpty())
        return;

    for (const AnimatorTransition* transition : states->Transitions())
        transitions.push_back({
            .to = transition->to.toStdString(),
            .parameter = transition->parameter.toStdString(),
            .value = transition->value,
        });
    Enter(*states->States().front());
}

void Animator::Enter(AnimatorState& state)
{
    Leave();
    current = &state;
    currentName = state.name.toStdString();
    elapsed = 0;
    startedLoops = 0;
    if (state.asset)
        PlayTimeline(state);
    OnEntered.Raise(CurrentState());
}

void Animator::Leave()
{
    if (!current)
        return;

    current = nullptr;
    player->Stop();
    OnLeft.Raise(std::exchange(currentName, {})); // While the listeners run, the animator has no state.
}

void Animator::PlayTimeline(AnimatorState& state)
{
    for (Track* track : state.asset->AllTracks())
    {
        if (auto* property = qobject_cast<PropertyTrack*>(track))
            property->resets = true; // The next Stop undoes what this state has changed.
    }
    player->SetAsset(state.asset);
    player->endMode = state.loops ? Director::Loop : Director::Hold;
    player->Play();
    player->Evaluate(); // shows the first moment now instead of in the next frame
}

}
