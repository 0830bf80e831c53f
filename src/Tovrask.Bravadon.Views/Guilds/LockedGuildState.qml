import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

LockedGuildStateUiView {
    discordButton: community
    socialEntryPoint: friends
    titleText: title
    anchors.fill: parent

    Valley { horizon: safe.y + gate.y }
    SafeColumn {
        id: safe

        Gate {
            id: gate
            x: Theme.columnWidth / 2
            y: 520 + safe.spare * 0.45

            Icon { id: lock; x: -size / 2; y: -30; size: 140; source: "sprites/symbols/Lock.svg" }
        }
        Ribbon {
            x: (Theme.columnWidth - width) / 2; y: Theme.currencyBarHeight + Theme.gapSmall; width: 460
            key: "unlockable.guilds"
        }
        SocialEntry { id: friends; x: Theme.columnWidth - width - Theme.gapSmall; y: 160 }
        Column {
            x: Theme.margin
            y: gate.y + 190
            width: Theme.pageWidth
            spacing: Theme.gap

            Section {
                Label {
                    id: title; width: parent.width; size: Theme.fontLarge; color: Theme.gold
                    alignment: Qt.AlignHCenter
                }
                Benefits {}
            }
            Button {
                id: community; anchors.horizontalCenter: parent.horizontalCenter; width: 440; look: Button.Blue
                key: "guild.community"; icon: "sprites/symbols/Talk.svg"
            }
        }
    }
    Wobble { subject: lock; playsWhenEnabled: true }
}
