#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A group of buttons of which one is chosen.
//   ToggleGroupComponent { id: speed; togglesInGroup: [slow, fast]
//       Button { id: slow; look: speed.currentState == 0 ? Button.Yellow : Button.Purple } ... }
class ToggleGroupComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Tovrask::Bravadon::Views::ButtonComponent> togglesInGroup READ TogglesInGroup)
    Q_PROPERTY(int currentState READ CurrentState NOTIFY currentStateChanged)

public:
    using SceneObject::SceneObject;

    Base::Event<int> OnChange; // raised when the player chooses another button

    int CurrentState() const { return currentState; } // -1 until a button is chosen
    void SetCurrentState(int index)                   // Does not raise OnChange.
    {
        if (std::exchange(currentState, index) != index)
            Q_EMIT currentStateChanged();
    }

    // Used by a Repeater, which may create its items in any order.
    Q_INVOKABLE void setToggle(int index, Tovrask::Bravadon::Views::ButtonComponent* toggle)
    {
        togglesInGroup.resize(std::max<qsizetype>(togglesInGroup.size(), index + 1));
        togglesInGroup[index] = toggle;
    }

Q_SIGNALS:
    void currentStateChanged();

protected:
    void OnEnabled() override
    {
        for (int index = 0; index < togglesInGroup.size(); index++)
            clicks.push_back(togglesInGroup[index]->OnClicked.Subscribe([=, this] { OnToggleChanged(index); }));
    }
    void OnDisabled() override { clicks.clear(); }

private:
    QQmlListProperty<ButtonComponent> TogglesInGroup() { return {this, &togglesInGroup}; }

    void OnToggleChanged(int index)
    {
        if (index == currentState)
            return;

        SetCurrentState(index);
        OnChange.Raise(index);
    }

    QList<ButtonComponent*> togglesInGroup;
    int currentState = -1;
    Subscriptions clicks;
};

}
