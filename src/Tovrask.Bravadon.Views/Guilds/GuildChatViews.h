#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildChatViewData.h"
#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class GuildsChatBaseMessageCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnMessageClicked() { return messageButton->OnClicked; }
    void Setup(const Data::GuildChatMessageCellViewData& data);

private:
    VIEW_PART(ButtonComponent, messageButton)
    VIEW_PART(PlayerAvatarBaseUiView, avatarBaseUiView)
    HOST_PART(TextComponent, senderNicknameText)
    HOST_PART(TextComponent, guildRoleText)
    HOST_PART(TextComponent, timestampText)
    HOST_PART(TextComponent, messageText)
    HOST_PART(SceneObject, onlineIcon)
};

class GuildsChatBaseStatusChangeCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int gradientMapIndex MEMBER gradientMapIndex NOTIFY changeShown)

public:
    Event<>& OnMessageClicked() { return messageButton->OnClicked; }
    void Setup(const Data::GuildChatStatusChangeCellViewData& data);

Q_SIGNALS:
    void changeShown();

private:
    VIEW_PART(ButtonComponent, messageButton)
    HOST_PART(TextComponent, changeText)
    int gradientMapIndex = 0;
};

class GuildsChatScrollerView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnUnreadMessagesClicked() { return unreadMessagesButton->OnClicked; }

    Host::ScrollList& Scroller() const { return *scroller; }
    const RowTemplate& SpacerCell() const { return *spacerCell; }
    const RowTemplate& UserMessageCell() const { return *userMessageCell; }
    const RowTemplate& OtherMemberMessageCell() const { return *otherMemberMessageCell; }
    const RowTemplate& StatusChangeCell() const { return *statusChangeCell; }
    const RowTemplate& NewMessagesCell() const { return *newMessagesCell; }

    double MeasureMessage(const std::string& text);     // the height that the text needs in its cell
    void ShowNewMessagesPanel(const std::string& text); // An empty text hides the panel.

protected:
    void OnCreated() override;

private:
    HOST_PART(ScrollList, scroller)
    VIEW_PART(RowTemplate, spacerCell)
    VIEW_PART(RowTemplate, userMessageCell)
    VIEW_PART(RowTemplate, otherMemberMessageCell)
    VIEW_PART(RowTemplate, statusChangeCell)
    VIEW_PART(RowTemplate, newMessagesCell)
    HOST_PART(TextComponent, cellSizePlaceholder)
    HOST_PART(SceneObject, newMessagesCounterPanel)
    VIEW_PART(ButtonComponent, unreadMessagesButton)
    VIEW_PART(ButtonComponent, closeUnreadMessagesButton)
};

class GuildsChatStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnGuildInfoClicked() { return guildInfoButton->OnClicked; }
    Event<>& OnSubmitMessageClicked() { return chatMessageboxInputField->OnApplyInputField; } // also raised by Enter

    GuildInfoPanelUiView& GuildInfoPanel() const { return *guildInfoPanelUiView; }
    GuildsChatScrollerView& ScrollerView() const { return *scrollerView; }
    BravadonInputFieldComponent& Messagebox() const { return *chatMessageboxInputField; }

private:
    VIEW_PART(ButtonComponent, guildInfoButton)
    VIEW_PART(GuildInfoPanelUiView, guildInfoPanelUiView)
    VIEW_PART(GuildsChatScrollerView, scrollerView)
    VIEW_PART(BravadonInputFieldComponent, chatMessageboxInputField)
};

}
