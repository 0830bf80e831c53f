import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Social"

AddFriendStateUiView {
    closeButton: close
    searchForUsersPanel: search
    searchHint: hint
    footerFriendRequestPanel: referrals
    friendRewardTooltipButton: info
    inviteFriendButton: invite
    friendsReferralCellsPanel: rewards
    friendReferralCell: ReferralReward {}
    recentOpponentsCellPrefab: RowTemplate { cellSize: 56; HeadingRow {} }
    addFriendCellPrefab: RowTemplate {
        cellSize: 112

        UserRow {
            acceptButton: add
            checkmark: sent

            RowButton { id: add; look: Button.Green; icon: "sprites/friends/Add.svg" }
            Icon {
                id: sent
                y: (add.height - height) / 2
                width: add.width
                height: 64
                source: "sprites/symbols/Chosen.svg"

                Director {
                    playsWhenEnabled: true
                    asset: Timeline {
                        PropertyTrack { target: sent; property: "scale"; keys: [0, 0.4, 0.12, 1.25, 0.24, 1] }
                    }
                }
            }
        }
    }

    anchors.fill: parent

    Backdrop {}
    SafeColumn {
        id: safe

        SearchPanel {
            id: search
            x: Theme.margin
            y: title.y + title.height
            width: Theme.pageWidth
            height: (referrals.active ? referrals.y - Theme.gap : safe.height - Theme.margin) - y
            hintKey: "add_friend.search"
            nothingFoundKey: "guild.no_players"

            EmptyNotice {
                id: hint; active: false; anchors.verticalCenterOffset: 50; icon: "sprites/friends/Friends.svg"
                key: "add_friend.hint"
            }
        }
        Ribbon { id: title; x: (parent.width - width) / 2; y: 84; key: "add_friend.title" }
        CloseButton { id: close; x: parent.width - width - Theme.gapTiny; y: title.y }
        Panel {
            id: referrals
            x: Theme.margin
            y: safe.height - height - Theme.margin
            width: Theme.pageWidth
            height: 268

            Label {
                x: Theme.gapLarge; y: Theme.gap; width: info.x - x; height: 60; key: "add_friend.referrals"
                color: Theme.gold; alignment: Qt.AlignVCenter
            }
            InfoButton {
                id: info; x: referrals.width - width - Theme.margin - 4; y: Theme.gap; width: 64; height: 64
            }
            Row {
                id: rewards; x: Theme.margin + 4; y: 92; spacing: Theme.gapSmall; transformOrigin: Item.Left
                scale: Math.min(1, (invite.x - x - Theme.gapSmall) / Math.max(1, width))
            }
            Button {
                id: invite; x: referrals.width - width - Theme.margin - 4; y: 114; width: 220; look: Button.Yellow
                key: "add_friend.invite"
            }
        }
    }
}
