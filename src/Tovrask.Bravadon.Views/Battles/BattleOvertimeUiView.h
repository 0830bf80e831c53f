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

public:
    using SceneObject::SceneObject;

    void SetCountdownValue(int seconds);
    void Show(); // Does nothing if the countdown is already shown.
    void Hide() { SetActive(false); }

private:
    HOST_PART(TextComponent, countdownText)
    HOST_PART(Director, overtimeTimeline)
    int shownSeconds = -1;
};

}
