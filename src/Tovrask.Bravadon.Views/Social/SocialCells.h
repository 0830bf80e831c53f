#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// A player in a list. UserRow.qml defines the look, and the list's template decides which buttons there are.
class SocialUserCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOnline MEMBER isOnline NOTIFY userChanged)
    Q_PROPERTY(bool isCurrentPlayer MEMBER isCurrentPlayer NOTIFY userChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnViewUserButtonClicked() { return viewUserButton->OnClicked; }
    Event<>& OnAcceptButtonClicked() { return Need(acceptButton).OnClicked; } // accepts, adds or unblocks the player
    Event<>& OnDenyButtonClicked() { return Need(denyButton).OnClicked; }     // denies or cancels a request

    void Setup(const Data::SocialUserCellViewData& data);
    void SetSent(bool isSent); // shows a checkmark instead of the accept button

Q_SIGNALS:
    void userChanged();

private:
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, guildNameText)
    HOST_PART(TextComponent, trophiesText)
    VIEW_PART(PlayerAvatarBaseUiView, playerAvatarBaseUiView)
    VIEW_PART(ButtonComponent, viewUserButton)
    OPTIONAL_VIEW_PART(ButtonComponent, acceptButton)
    OPTIONAL_VIEW_PART(ButtonComponent, denyButton)
    OPTIONAL_HOST_PART(SceneObject, checkmark)
    bool isOnline = false;
    bool isCurrentPlayer = false;
};

// A row that only shows a text, such as a heading, a note or a free slot.
class SocialTextCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool useGreenText MEMBER useGreenText NOTIFY useGreenTextChanged)

public:
    using SceneObject::SceneObject;

    static RowList::Row MakeRow(const RowTemplate& rowTemplate, std::string text, bool useGreenText = false);

Q_SIGNALS:
    void useGreenTextChanged();

private:
    HOST_PART(TextComponent, mainText)
    bool useGreenText = false;
};

}
