#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"

#include <set>

namespace Host
{

// What a figure does for a while: a timeline that runs again and again, or once.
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

// Leads from every other state to this one while the parameter has the value.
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

// All that a figure can do. The first state is the one it begins with.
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

// Moves a figure by one state at a time. What a state has moved returns to its place when another begins.
//
// It runs after all directors, so where both move one property, it wins. Give effects an item or a transform of their
// own: then both movements add up.
class Animator : public Host::SceneObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(FigureAnimator) // Qt has an Animator, too.
    Q_PROPERTY(Host::AnimatorStates* states READ States WRITE SetStates)
    Q_PROPERTY(bool isFrozen READ IsFrozen WRITE SetFrozen)
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(bool keepsState MEMBER keepsState) // while it is switched off; else it begins anew

public:
    explicit Animator(QQuickItem* parent = nullptr);

    // With the state's name. A loop begins with every pass, also the first.
    Base::Event<std::string> OnEntered;
    Base::Event<std::string> OnLooped;
    Base::Event<std::string> OnLeft;

    AnimatorStates* States() const { return states; }
    void SetStates(AnimatorStates* changed); // Begins with the first of them.

    bool Parameter(const std::string& name) const { return parameters.contains(name); }
    void SetParameter(const std::string& name, bool value);
    void SetTrigger(const std::string& name); // a parameter that ends when a transition has used it
    void ResetTrigger(const std::string& name);

    void Play(const std::string& state);                            // at once, whatever the transitions say
    const std::string& CurrentState() const { return currentName; } // empty when there is none

    bool IsFrozen() const { return isFrozen; }
    void SetFrozen(bool frozen) { isFrozen = frozen; } // It keeps its pose.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // A transition as code compares it, many times in each frame.
    struct Way
    {
        std::string to;
        std::string parameter;
        bool value;
    };

    void Step(const Frame& frame);
    void FollowTransitions();
    void Enter(AnimatorState* state);
    void StartAnew();

    Director* const player;
    QPointer<AnimatorStates> states;
    std::vector<Way> ways;
    AnimatorState* current = nullptr;
    std::string currentName;
    std::set<std::string> parameters; // those that are true
    std::set<std::string> triggers;   // those of them that end by use
    double speed = 1;
    double elapsed = 0; // in the current state
    int loops = 0;      // reported in the current state
    bool isFrozen = false;
    bool keepsState = false;
    Base::Subscription frames;
};

}
