#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Host
{
struct Frame;
}

namespace Tovrask::Bravadon::Views
{

class BattleHubHintsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double temporaryHideSpeed MEMBER temporaryHideSpeed) // change of the opacity per second

public:
    bool IsHiddenTemporarily = false;

    void DisplayHint(const std::string& text);
    void HideHintInstant() { fadeInDirector->StopAndReset(); }

protected:
    void OnEnabled() override;
    void OnDisabled() override { frames.End(); }

private:
    void Fade(const Host::Frame& frame);

    HOST_PART(TextComponent, hintLabel)
    HOST_PART(Director, fadeInDirector)
    double temporaryHideSpeed = 5;
    Base::Subscription frames;
};

}
