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

void Animator::SetStates(AnimatorStates* changed)
{
    if (states == changed)
        return;

    Enter(nullptr); // leaves the current state
    states = changed;
    if (HasBegun() && IsActiveInHierarchy())
        StartAnew();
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
    Enter(*found);
}

void Animator::OnEnabled()
{
    frames = Platform::Current().frames.During(FrameStage::Animators).Subscribe(this, &Animator::Step);
    if (!current)
        StartAnew();
}

void Animator::OnDisabled()
{
    frames.End();
    if (keepsState)
        return;

    // Not Enter(nullptr), because switching an animator off does not raise OnLeft.
    player->Stop();
    current = nullptr;
    currentName.clear();
}

void Animator::Step(const Frame& frame)
{
    if (isFrozen || !current || frame.duration <= 0)
        return;

    FollowTransitions();
    // `player` stops when the animator is disabled, so it must start again. A state without a timeline plays nothing.
    if (current->asset && !player->IsPlaying())
    {
        player->SetTime(elapsed);
        player->Play();
    }
    const double seconds = frame.duration * speed;
    elapsed += seconds;
    player->Advance(seconds);

    const double duration = current->asset ? current->asset->Duration() : 0;
    if (!current->loops || duration <= 0 || static_cast<int>(elapsed / duration) < startedLoops)
        return;
    startedLoops = static_cast<int>(elapsed / duration) + 1;
    OnLooped.Raise(CurrentState()); // The start of the first loop counts, too.
}

void Animator::FollowTransitions()
{
    const auto isOpen = [this](const Transition& transition)
    { return transition.to != currentName && Parameter(transition.parameter) == transition.value; };
    const auto open = std::ranges::find_if(transitions, isOpen);
    if (open == transitions.end())
        return;

    if (triggers.contains(open->parameter))
        ResetTrigger(open->parameter);
    Play(open->to);
}

// Leaves the current state, if any, and starts `state`. If `state` is null, no state follows.
void Animator::Enter(AnimatorState* state)
{
    if (std::exchange(current, nullptr))
    {
        player->Stop();
        OnLeft.Raise(std::exchange(currentName, {}));
    }
    current = state;
    currentName = state ? state->name.toStdString() : std::string();
    elapsed = 0;
    startedLoops = 0;
    if (!state)
        return;

    if (state->asset)
        PlayTimeline(*state);
    OnEntered.Raise(CurrentState());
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

void Animator::StartAnew()
{
    transitions.clear();
    if (!states || states->States().isEmpty())
        return Enter(nullptr); // leaves the current state

    for (const AnimatorTransition* transition : states->Transitions())
        transitions.push_back({transition->to.toStdString(), transition->parameter.toStdString(), transition->value});
    Enter(states->States().front());
}

}
