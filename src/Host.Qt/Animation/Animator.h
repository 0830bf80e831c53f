#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"

#include <set>

namespace Host
{

// One state of a figure's animation. Its timeline is played in a loop, or once.
class AnimatorState : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool loops MEMBER loops)
    Q_CLASSINFO("DefaultProperty", "asset")

public:
    QString name;
    OPTIONAL_HOST_PART(Timeline, asset)
    bool loops = true;
};

// Leads from any other state to the state `to` while `parameter` has the value `value`.
class AnimatorTransition : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString to MEMBER to)
    Q_PROPERTY(QString parameter MEMBER parameter)
    Q_PROPERTY(bool value MEMBER value)

public:
    QString to;
    QString parameter;
    bool value = true;
};

// All animation states of a figure. The first one is the initial state.
class AnimatorStates : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::AnimatorState> states READ StateList)
    Q_PROPERTY(QQmlListProperty<Host::AnimatorTransition> transitions READ TransitionList)
    Q_CLASSINFO("DefaultProperty", "states")

public:
    const QList<AnimatorState*>& States() const { return states; }
    const QList<AnimatorTransition*>& Transitions() const { return transitions; }

private:
    QQmlListProperty<AnimatorState> StateList() { return {this, &states}; }
    QQmlListProperty<AnimatorTransition> TransitionList() { return {this, &transitions}; }

    QList<AnimatorState*> states;
    QList<AnimatorTransition*> transitions;
};

// Animates a figure. It plays one state at a time. When another state begins, the changes that the previous state has
// made are undone.
//
// An animator runs after all directors. If both change the same property, the animator's value counts. To add up both
// movements, set `adds` in the director's tracks, or let the director move another item or transform.
class Animator : public Host::SceneObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(FigureAnimator) // Qt has an Animator, too.
    Q_PROPERTY(Host::AnimatorStates* states READ States WRITE SetStates)
    Q_PROPERTY(bool isFrozen READ IsFrozen WRITE SetFrozen)
    Q_PROPERTY(double speed MEMBER speed)
    // If true, the animator keeps its current state while it is disabled. If false, it begins again with the first
    // state.
    Q_PROPERTY(bool keepsState MEMBER keepsState)

public:
    explicit Animator(QQuickItem* parent = nullptr);

    // All events contain the state's name. OnLooped is raised whenever the timeline of a looping state starts,
    // including the first time.
    Base::Event<std::string> OnEntered;
    Base::Event<std::string> OnLooped;
    Base::Event<std::string> OnLeft;

    AnimatorStates* States() const { return states; }
    void SetStates(AnimatorStates* newStates); // Starts with the first state.

    bool Parameter(const std::string& name) const { return parameters.contains(name); }
    void SetParameter(const std::string& name, bool value);
    void SetTrigger(const std::string& name); // sets a parameter that is reset as soon as a transition has used it
    void ResetTrigger(const std::string& name);

    // Starts this state at once, without a transition. The animator must be enabled.
    void Play(const std::string& state);
    const std::string& CurrentState() const { return currentName; } // empty when there is none

    bool IsFrozen() const { return isFrozen; }
    void SetFrozen(bool frozen) { isFrozen = frozen; } // A frozen figure keeps its pose.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // A copy of a transition that is quick to compare. Transitions are compared many times in each frame.
    struct Transition
    {
        std::string to;
        std::string parameter;
        bool value;
    };

    void Step(const Frame& frame);
    void FollowTransitions();
    void CountLoops();
    void EnterFirstState();
    void Enter(AnimatorState& state);
    void Leave();
    void PlayTimeline(AnimatorState& state);

    Director* const player;
    QPointer<AnimatorStates> states;
    std::vector<Transition> transitions;
    AnimatorState* current = nullptr;
    std::string currentName;
    std::set<std::string> parameters; // the parameters that are true
    std::set<std::string> triggers;   // the parameters that are reset after use
    double speed = 1;
    double elapsed = 0;   // seconds in the current state, multiplied by `speed`
    int startedLoops = 0; // loops of the current state that have started
    bool isFrozen = false;
    bool keepsState = false;
    Base::Subscription frameSubscription;
};

}
