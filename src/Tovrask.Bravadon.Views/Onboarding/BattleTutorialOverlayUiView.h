#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A sentence over a battle that stands still. It destroys itself when it has left.
class BattleTutorialOverlayUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnClose;

    void Show(const std::string& description);
    void ForceContinue(); // Like a tap, it counts only when there has been time to read.

private:
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(Director, readingTime)
    HOST_PART(Director, transitionOutDirector)
};

}
