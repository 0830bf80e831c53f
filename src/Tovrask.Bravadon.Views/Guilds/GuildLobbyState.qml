import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildLobbyStateUiView {
    closeButton: page.closeButton
    leaveButton: leave
    inviteButton: invite
    joinRequestsButton: requests
    editButton: edit
    guildTooltipButton: info
    guildIdCopyButton: guildId
    guildInfoPanelUiView: panel
    members: roster.list
    guildMemberCellPrefab: roster.memberRow
    guildDescriptionText: description
    membersCountText: roster.countText
    joinButtonNotification: unseen
    anchors.fill: parent

    Page {
        id: page
        titleKey: "guild.lobby"

        Section {
            id: head
            spacing: Theme.gapTiny

            Item {
                width: parent.width
                height: panel.height - Theme.gapSmall

                // The panel's left and lower margins lie outside of this item.
                GuildInfoPanel { id: panel; x: -Theme.gapSmall; width: edit.x; height: 140 }
                Button {
                    id: edit; x: parent.width - width; y: 20; width: 84; height: 80; look: Button.Blue
                    icon: "sprites/symbols/Pencil.svg"
                }
            }
            Paragraph { id: description; size: Theme.fontSmall; color: Theme.soft }
            Item {
                width: parent.width
                height: 52

                Button {
                    id: guildId; anchors.centerIn: parent; width: 400; height: 56; isFlat: true
                    size: Theme.fontSmall
                }
                InfoButton { id: info; x: parent.width - width - 8; anchors.verticalCenter: parent.verticalCenter }
            }
        }
        GuildMembers { id: roster; y: head.height + Theme.gapTiny; height: actions.y - y - Theme.gapSmall }
        Row {
            id: actions
            x: (parent.width - width) / 2
            y: parent.height - height - Theme.bottomBarRoom - Theme.gap
            spacing: Theme.gapSmall

            Button { id: leave; width: 190; height: 80; look: Button.Red; key: "guild_leave.button" }
            Button {
                id: requests
                active: false
                width: 230
                height: 80
                look: Button.Blue
                key: "guild.requests"

                Badge { id: unseen; active: false }
            }
            Button { id: invite; width: 220; height: 80; look: Button.Green; key: "guild.invite" }
        }
    }
}
