import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

FriendlyChallengeSentStateUiView {
    hasOverlayBackground: true
    cancelButton: cancel
    titleText: popup.title
    userAvatarNameUiView: player
    friendAvatarNameUiView: friend
    timerUiView: clock
    tournamentPauseFooter: pause

    anchors.fill: parent

    component Side: PlayerAvatarNameUiView {
        id: side

        property alias colors: card.colors

        playerNameText: name
        avatarView: avatar
        width: 226
        height: 260

        Plate { id: card; anchors.fill: parent }
        PlayerAvatar { id: avatar; x: (side.width - size) / 2; y: Theme.gap; size: 156 }
        Label {
            id: name; x: Theme.gapSmall; y: avatar.y + avatar.height + 8; width: side.width - 2 * x; height: 56
            size: Theme.fontSmall; alignment: Qt.AlignCenter
        }
    }

    Popup {
        id: popup
        closeButton.active: false
        buttons: Button { id: cancel; width: 320; look: Button.Red; key: "remove.friend_cancel" }

        Item {
            width: parent.width
            height: player.height

            Rays { x: parent.width / 2; y: parent.height / 2; size: 330; opacity: 0.7 }
            Side { id: player; colors: Theme.blue }
            Side { id: friend; x: parent.width - width; colors: Theme.red }
            Icon { id: swords; anchors.centerIn: parent; size: 124; source: "sprites/symbols/Battle.svg" }
        }
        Paragraph { key: "social.challenge_waiting"; alignment: Qt.AlignHCenter }
        Countdown { id: clock; anchors.horizontalCenter: parent.horizontalCenter; width: 240 }
        Paragraph {
            id: pause; key: "social.challenge_pause"; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignHCenter
        }
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: swords; property: "scale"; keys: [0, 1, 0.15, 1.16, 0.4, 1, 1.2, 1] }
        }
    }
}
