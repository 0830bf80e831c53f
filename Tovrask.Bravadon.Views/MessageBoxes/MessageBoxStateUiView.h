#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A window with a message and up to two buttons.
class MessageBoxStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }
    Event<>& OnMainButtonClicked() { return mainButton->OnClicked; }
    Event<>& OnSecondaryButtonClicked() { return secondaryButton->OnClicked; }

    void SetBackdropVisible(bool isVisible) { backdrop->SetActive(isVisible); }
    void SetWindowContent(const std::string& header, const std::string& message, bool showCloseButton);

    // Shows one of the buttons, which are hidden until then.
    void GenerateButton(const std::string& text, Data::MessageButtonData::ButtonType type, float minWidth, bool isMain);

private:
    HOST_PART(SceneObject, backdrop)
    HOST_PART(TextComponent, headerText)
    HOST_PART(TextComponent, messageText)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, mainButton)
    VIEW_PART(ButtonComponent, secondaryButton)
};

}
