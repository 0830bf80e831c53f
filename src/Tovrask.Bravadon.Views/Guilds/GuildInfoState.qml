import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildInfoStateUiView {
    closeButton: page.closeButton
    joinButton: join
    requestButton: request
    cancelRequestButton: withdraw
    declineInvitationButton: decline
    guildIdCopyButton: guildId
    crest: arms
    members: roster.list
    guildMemberCellPrefab: roster.memberRow
    loadingSpinner: spinner
    loadedElements: loaded
    isPlayerInGuildText: taken
    guildNameText: name
    guildDescriptionText: description
    requiredPointsText: league.value
    locationText: place.value
    typeText: type.value
    guildMembersText: roster.countText
    requiredPointsWobble: leagueWobble
    membersWobble: fullWobble
    anchors.fill: parent

    // Grey if the player cannot join. A tap then shows the reason.
    component JoinButton: Button {
        active: false
        isCostly: true
        pressedAudio: look === Button.Grey ? "audio/interface/Refused" : "audio/interface/Button"
    }
    component Fact: Item {
        id: fact

        property alias key: caption.key
        readonly property alias value: value

        width: parent.width
        height: 40

        Label {
            id: caption; width: 190; height: fact.height; size: Theme.fontSmall; color: Theme.faint
            alignment: Qt.AlignVCenter
        }
        Label {
            id: value; x: caption.width + 10; width: fact.width - x; height: fact.height
            alignment: Qt.AlignRight | Qt.AlignVCenter
        }
    }

    Page {
        id: page
        titleKey: "navigation.guild"
        footer: [
            Button { id: decline; active: false; isCostly: true; width: 280; look: Button.Red; key: "button.deny" },
            JoinButton { id: join; width: 340; key: "guild.join" },
            JoinButton { id: request; width: 400; key: "guild.request" },
            Button { id: withdraw; active: false; isCostly: true; width: 400; look: Button.Red; key: "guild.withdraw" },
            Tag {
                id: taken; active: false; width: Theme.pageWidth; height: 64; colors: Theme.well
                key: "guild.already_member"
            }
        ]

        Spinner { id: spinner; anchors.centerIn: parent }
        SceneObject {
            id: loaded
            active: false
            anchors.fill: parent

            Section {
                id: head
                spacing: Theme.gapTiny

                Item {
                    width: parent.width
                    height: 140

                    GuildCrest { id: arms; size: 132 }
                    Label {
                        id: name; x: arms.size + 18; y: Theme.gapSmall; width: parent.width - x; height: 66
                        size: Theme.fontTitle
                    }
                    Pressable {
                        id: guildId
                        x: name.x
                        y: name.y + name.height
                        width: 300
                        height: 48

                        Label {
                            anchors.fill: parent; size: Theme.fontSmall; color: Theme.faint
                            alignment: Qt.AlignVCenter
                        }
                    }
                }
                Paragraph { id: description; size: Theme.fontSmall; color: Theme.soft }
                Divider {}
                Fact { id: type; key: "guild.type" }
                Fact { id: league; key: "guild.requirement" }
                Fact { id: place; key: "guild.location" }
            }
            GuildMembers { id: roster; y: head.height + Theme.gapTiny; height: loaded.height - y - Theme.gapSmall }
        }
    }
    Wobble { id: leagueWobble; subject: league }
    Wobble { id: fullWobble; subject: roster.countText }
}
