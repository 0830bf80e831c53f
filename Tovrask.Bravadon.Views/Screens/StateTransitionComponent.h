#pragma once

#include "Tovrask.Timeline/TimelineEntry.h"

namespace Tovrask::Bravadon::Views
{

// How a screen moves when the other one is of this class: "HomeStateController".
class TransitionEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString stateName MEMBER stateName)
    Q_PROPERTY(Tovrask::Timeline::TimelineEntry* timelineEntry MEMBER timelineEntry)

public:
    QString stateName;
    Tovrask::Timeline::TimelineEntry* timelineEntry = nullptr;
};

// Part of a screen's view: how the screen enters and leaves.
class StateTransitionComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Timeline::TimelineEntry* defaultIn MEMBER defaultIn)
    Q_PROPERTY(Tovrask::Timeline::TimelineEntry* defaultOut MEMBER defaultOut)
    Q_PROPERTY(QQmlListProperty<Tovrask::Bravadon::Views::TransitionEntry> transitionsIn READ TransitionsIn)
    Q_PROPERTY(QQmlListProperty<Tovrask::Bravadon::Views::TransitionEntry> transitionsOut READ TransitionsOut)

public:
    using SceneObject::SceneObject;

    // Answer how many seconds it takes. The name is empty for the first screen of all.
    float PlayTransitionIn(std::string_view fromState) { return Play(transitionsIn, fromState, defaultIn); }
    float PlayTransitionOut(std::string_view toState) { return Play(transitionsOut, toState, defaultOut); }

private:
    using Entries = QList<TransitionEntry*>;

    static float Play(const Entries& entries, std::string_view state, Tovrask::Timeline::TimelineEntry* otherwise);
    QQmlListProperty<TransitionEntry> TransitionsIn() { return {this, &transitionsIn}; }
    QQmlListProperty<TransitionEntry> TransitionsOut() { return {this, &transitionsOut}; }

    Tovrask::Timeline::TimelineEntry* defaultIn = nullptr;
    Tovrask::Timeline::TimelineEntry* defaultOut = nullptr;
    Entries transitionsIn;
    Entries transitionsOut;
};

}
