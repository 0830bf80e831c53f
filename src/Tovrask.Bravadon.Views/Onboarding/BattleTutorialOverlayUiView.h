#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A sentence above a paused battle. The view destroys itself after its last animation.
class BattleTutorialOverlayUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnClose;

    void Show(const std::string& description);
    void ForceContinue(); // Like a tap, this works only after the player has had time to read.

private:
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(Director, readingTime)
    HOST_PART(Director, transitionOutDirector)
};

}
