#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using ButtonType = Data::MessageButtonData::ButtonType;

constexpr double LabelMargin = 32;

ButtonComponent::Look LookOf(ButtonType type)
{
    switch (type)
    {
    case ButtonType::Beige: // An ordinary choice has a purple button.
        return ButtonComponent::Purple;
    case ButtonType::Green:
        return ButtonComponent::Green;
    case ButtonType::Orange: // used to remove somebody from a guild
    case ButtonType::Red:
        return ButtonComponent::Red;
    }
    throw ArgumentOutOfRangeException("type");
}

}

void MessageBoxStateUiView::SetWindowContent(
    const std::string& header, const std::string& message, bool showCloseButton, bool hasTransparentBackground)
{
    opaqueBackground->SetActive(!hasTransparentBackground);
    headerText->SetText(header);
    headerText->SetActive(!header.empty());
    messageText->SetText(message);
    messageText->SetActive(!message.empty());
    closeButton->SetActive(showCloseButton);
    anywhereButton->SetActive(showCloseButton);
}

Host::ISceneObject& MessageBoxStateUiView::InstantiateContent(const AssetBundles::ViewTemplate& content)
{
    messageContentPanel->SetActive(true);
    return content.Create(messageContentPanel);
}

void MessageBoxStateUiView::SetHeaderUpperCase()
{
    headerText->SetText(QString::fromStdString(headerText->Text()).toUpper().toStdString());
}

void MessageBoxStateUiView::SetWindowOffset(Host::Vector2 offset)
{
    windowPanel->setPosition(windowPanel->position() + QPointF(offset.x, -offset.y));
}

void MessageBoxStateUiView::GenerateButton(
    const std::string& text, const Data::MessageButtonData& data, float minWidth, bool isMain)
{
    ButtonComponent& button = isMain ? *mainButton : *secondaryButton;
    anywhereButton->SetActive(false);
    button.SetLook(LookOf(data.Type));
    button.SetCostly(data.IsCostly);
    button.SetActive(true);
    button.SetText(text);
    const double textWidth = Need(button.Find<Host::TextComponent>()).implicitWidth();
    button.setImplicitWidth(std::max<double>(minWidth, textWidth + 2 * LabelMargin));
}

}
