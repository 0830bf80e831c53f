#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Views
{

// Shows the time that is left. Controls/Countdown.qml defines its usual look.
class CountdownTimerUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void UpdateTimerText(const std::string& timeLeft) { timerText->SetText(timeLeft); }

private:
    HOST_PART(TextComponent, timerText)
};

}
