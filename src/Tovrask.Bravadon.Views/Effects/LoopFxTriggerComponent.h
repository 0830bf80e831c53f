#pragma once

#include "Tovrask.Bravadon.Animators/AnimatorStateEvents.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// Plays an effect now and then while its character stands and waits.
class LoopFxTriggerComponent : public Host::SceneObject, public Animators::IAnimatorStateEventListener
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString stateName MEMBER stateName REQUIRED) // a state of the character's animator
    Q_PROPERTY(int loopFrequency MEMBER loopFrequency)      // the number of loops of this state between two effects

public:
    using SceneObject::SceneObject;

    bool Enabled = false;

    void OnEnter(const std::string&) override {}
    void OnLoop(const std::string& state) override;
    void OnExit(const std::string&) override {}

private:
    QString stateName;
    int loopFrequency = 3;
    VIEW_PART(FxComponent, fxComponent)
    int loopCount = 0;
};

}
