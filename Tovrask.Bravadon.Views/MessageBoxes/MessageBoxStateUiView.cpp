#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using ButtonType = Data::MessageButtonData::ButtonType;

const char* LookOf(ButtonType type)
{
    switch (type)
    {
    case ButtonType::Beige:
        return "purple";
    case ButtonType::Green:
        return "green";
    case ButtonType::Orange:
        return "yellow";
    case ButtonType::Red:
        return "red";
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
    button.setProperty("look", LookOf(type));
    button.SetActive(true);
    button.SetText(text);
    button.setWidth(minWidth);
}

}
