#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// The optional content above the text of a message box. The creator of the box may set its text.
class MessageBoxContentUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetText(const std::string& text) { contentText->SetText(text); }

private:
    HOST_PART(TextComponent, contentText)
};

// A window with a message and up to two buttons.
class MessageBoxStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    // OnTappedAnywhere is raised only if the close button is the only button.
    Event<>& OnTappedAnywhere() { return anywhereButton->OnClicked; }
    Event<>& OnMainButtonClicked() { return mainButton->OnClicked; }
    Event<>& OnSecondaryButtonClicked() { return secondaryButton->OnClicked; }

    void SetWindowContent(
        const std::string& header, const std::string& message, bool showCloseButton, bool hasTransparentBackground);
    Host::ISceneObject& InstantiateContent(const AssetBundles::ViewTemplate& content);
    void SetHeaderUpperCase();
    void SetWindowOffset(Host::Vector2 offset);

    // Shows one of the buttons, which are hidden until then.
    void GenerateButton(const std::string& text, const Data::MessageButtonData& data, float minWidth, bool isMain);

private:
    HOST_PART(SceneObject, opaqueBackground)
    HOST_PART(SceneObject, windowPanel)
    HOST_PART(SceneObject, messageContentPanel)
    HOST_PART(TextComponent, headerText)
    HOST_PART(TextComponent, messageText)
    VIEW_PART(ButtonComponent, anywhereButton)
    VIEW_PART(ButtonComponent, mainButton)
    VIEW_PART(ButtonComponent, secondaryButton)
};

}
