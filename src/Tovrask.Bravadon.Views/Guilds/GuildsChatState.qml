import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildsChatStateUiView {
    closeButton: page.closeButton
    guildInfoButton: guild
    guildInfoPanelUiView: panel
    scrollerView: chat
    chatMessageboxInputField: field
    anchors.fill: parent

    GuildPage {
        id: page
        hasTitle: false

        Pressable {
            id: guild
            width: parent.width - 84 // leaves room for the close button
            height: 112

            Plate { anchors.fill: parent }
            GuildInfoPanel { id: panel; height: guild.height }
        }
        GuildsChatScrollerView {
            id: chat
            scroller: list
            // Fills the space above the messages if there are only a few.
            spacerCell: RowTemplate {
                cellSize: 0

                SceneObject {
                    Icon {
                        visible: parent.height > size; anchors.centerIn: parent; size: 380; opacity: 0.1
                        source: "sprites/symbols/Talk.svg"
                    }
                }
            }
            // The sizes of these two cells do not include the text of the message.
            userMessageCell: RowTemplate { cellSize: 76; ChatMessage { isOwn: true } }
            otherMemberMessageCell: RowTemplate { cellSize: 76; ChatMessage {} }
            statusChangeCell: RowTemplate { cellSize: 60; ChatStatus {} }
            newMessagesCell: RowTemplate { cellSize: 56; ChatDivider {} }
            cellSizePlaceholder: ruler
            newMessagesCounterPanel: news
            unreadMessagesButton: unread
            closeUnreadMessagesButton: dismiss
            y: guild.height + Theme.gapSmall
            width: parent.width
            height: field.y - y - Theme.gapSmall

            Well { anchors.fill: parent }
            ChatText { id: ruler; active: false }
            ScrollList {
                id: list
                anchors { fill: parent; margins: Theme.gapSmall }
                orientation: Qt.Vertical
                relativePosition: 1 // If the window gets smaller, the latest message stays visible.
            }
            SceneObject {
                id: news
                active: false
                x: (chat.width - width) / 2
                y: Theme.gap
                width: dismiss.x + dismiss.width

                Button { id: unread; width: 380; height: 64; look: Button.Green }
                Button {
                    id: dismiss; x: unread.width + 8; width: 72; height: unread.height
                    icon: "sprites/symbols/Cross.svg"
                }
            }
        }
        InputField {
            id: field; searchButton: send; y: parent.height - height; width: send.x - Theme.gapSmall
            hintKey: "guilds_chat.write"; hasCounter: false
        }
        Button {
            id: send; x: parent.width - width; y: field.y; width: 112; height: field.height; look: Button.Green
            icon: "sprites/guilds/Send.svg"
        }
    }
}
