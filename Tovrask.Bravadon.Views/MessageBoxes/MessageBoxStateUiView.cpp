#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using ButtonType = Data::MessageButtonData::ButtonType;

ButtonComponent::Look LookOf(ButtonType type)
{
    switch (type)
    {
    case ButtonType::Beige:
        return ButtonComponent::Purple;
    case ButtonType::Green:
        return ButtonComponent::Green;
    case ButtonType::Orange:
        return ButtonComponent::Yellow;
    case ButtonType::Red:
        return ButtonComponent::Red;
    }
    throw ArgumentOutOfRangeException("type");
}

}

void MessageBoxStateUiView::SetWindowContent(
    const std::string& header, const std::string& message, bool showCloseButton)
{
    headerText->SetText(header);
    headerText->SetActive(!header.empty());
    messageText->SetText(message);
    messageText->SetActive(!message.empty());
    closeButton->SetActive(showCloseButton);
}

void MessageBoxStateUiView::GenerateButton(const std::string& text, ButtonType type, float minWidth, bool isMain)
{
    ButtonComponent& button = isMain ? *mainButton : *secondaryButton;
    button.SetLook(LookOf(type));
    button.SetActive(true);
    button.SetText(text);
    button.setWidth(minWidth);
}

}
