import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

NoGuildHubStateUiView {
    searchButton: search
    pendingInvitationButton: invitations
    cancelRequestButton: withdraw
    tooltipButton: info
    guildPanelButton: guild
    socialEntryPoint: friends
    requestExpirationCountdown: expiry
    guildInfoPanel: panel
    pendingRequestPanel: request
    infoDescriptionPanel: description
    guildBetaText: beta
    anchors.fill: parent

    Valley { horizon: safe.y + gate.y }
    SafeColumn {
        id: safe

        Gate { id: gate; x: Theme.columnWidth / 2; y: 500 + safe.spare * 0.45 }
        Ribbon {
            id: title; x: (Theme.columnWidth - width) / 2; y: Theme.currencyBarHeight + Theme.gapSmall; width: 460
            key: "unlockable.guilds"
        }
        BetaTag { id: beta; x: title.x + title.width - width; y: title.y + 92 }
        InfoButton { id: info; x: Theme.margin; y: 104 }
        SocialEntry { id: friends; x: Theme.columnWidth - width - Theme.gapSmall; y: 160 }
        Column {
            x: Theme.margin
            y: safe.height - height - Theme.bottomBarRoom - Theme.margin - safe.spare * 0.2
            width: Theme.pageWidth
            spacing: Theme.gap

            Button {
                id: invitations
                active: false
                anchors.horizontalCenter: parent.horizontalCenter
                width: 420
                height: Theme.smallButtonHeight
                look: Button.Green
                icon: "sprites/symbols/Scroll.svg"

                Badge {}
            }
            Section {
                id: description

                Label {
                    width: parent.width; key: "guild.stronger_together"; size: Theme.fontLarge; color: Theme.gold
                    alignment: Qt.AlignHCenter
                }
                Benefits {}
            }
            Section {
                id: request
                active: false

                Label {
                    width: parent.width; key: "guild.request_sent"; size: Theme.fontLarge; color: Theme.gold
                    alignment: Qt.AlignHCenter
                }
                Pressable {
                    id: guild
                    width: parent.width
                    height: panel.height

                    Plate { anchors.fill: parent }
                    GuildInfoPanel { id: panel }
                }
                Row {
                    spacing: Theme.gapSmall

                    Countdown {
                        id: expiry; width: guild.width - withdraw.width - Theme.gapSmall; height: withdraw.height
                        isFlat: true; size: Theme.fontSmall
                    }
                    Button {
                        id: withdraw; width: 210; height: Theme.smallButtonHeight; look: Button.Red
                        key: "guild.withdraw"
                    }
                }
            }
            Button {
                id: search; anchors.horizontalCenter: parent.horizontalCenter; width: 440; height: 116
                look: Button.Yellow; key: "guild.find"; icon: "sprites/symbols/Search.svg"
            }
        }
    }
}
