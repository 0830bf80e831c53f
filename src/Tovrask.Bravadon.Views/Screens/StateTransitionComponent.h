#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Tovrask.Timeline/TimelineEntry.h"

namespace Tovrask::Bravadon::Views
{

// A screen's animation for transitions from or to one other screen. `stateName` is the class name of the other screen,
// such as "HomeStateController".
class TransitionEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString stateName MEMBER stateName)

public:
    QString stateName;
    OPTIONAL_PART(Tovrask::Timeline::TimelineEntry, timelineEntry)
};

// The part of a screen's view that plays animations when the screen appears or disappears.
class StateTransitionComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Tovrask::Bravadon::Views::TransitionEntry> transitionsIn READ TransitionsIn)
    Q_PROPERTY(QQmlListProperty<Tovrask::Bravadon::Views::TransitionEntry> transitionsOut READ TransitionsOut)

public:
    using SceneObject::SceneObject;

    // Return the duration in seconds. `fromState` or `toState` is empty if there is no other screen.
    float PlayTransitionIn(std::string_view fromState) { return Play(transitionsIn, fromState, defaultIn); }
    float PlayTransitionOut(std::string_view toState) { return Play(transitionsOut, toState, defaultOut); }

private:
    using Entries = QList<TransitionEntry*>;

    static float Play(const Entries& entries, std::string_view state, Tovrask::Timeline::TimelineEntry* otherwise);
    QQmlListProperty<TransitionEntry> TransitionsIn() { return {this, &transitionsIn}; }
    QQmlListProperty<TransitionEntry> TransitionsOut() { return {this, &transitionsOut}; }

    OPTIONAL_PART(Tovrask::Timeline::TimelineEntry, defaultIn)
    OPTIONAL_PART(Tovrask::Timeline::TimelineEntry, defaultOut)
    Entries transitionsIn;
    Entries transitionsOut;
};

}
