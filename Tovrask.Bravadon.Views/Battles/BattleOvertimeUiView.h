#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Counts the last seconds of a battle.
class BattleOvertimeUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* countdownText MEMBER countdownText REQUIRED)
    Q_PROPERTY(Host::Director* overtimeTimeline MEMBER overtimeTimeline REQUIRED)

public:
    using SceneObject::SceneObject;

    void SetCountdownValue(int seconds);
    void Show(); // Does nothing while it is shown.
    void Hide() { SetActive(false); }

private:
    Host::TextComponent* countdownText = nullptr;
    Host::Director* overtimeTimeline = nullptr;
    int shownSeconds = -1;
};

}
