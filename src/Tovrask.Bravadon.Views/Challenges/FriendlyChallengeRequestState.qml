import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendlyChallengeRequestStateUiView {
    hasOverlayBackground: true
    declineButton: decline
    confirmButton: accept
    descriptionText: who
    challengeTitleText: kind
    challengeSettingsText: rules.label
    challengeImage: emblem.picture
    tournamentTextHolder: pause
    contentHolder: popup
    loaderHolder: spinner

    anchors.fill: parent

    AudioEventBehaviour { audioEventData: "audio/interface/Intro" }
    Spinner { id: spinner; anchors.centerIn: parent; width: 140; height: 140 }
    Popup {
        id: popup
        active: false
        titleKey: "social.challenge_received.title"
        closeButton.active: false
        buttons: [
            Button { id: decline; isCostly: true; width: 270; look: Button.Red; key: "player_profile.decline" },
            Button { id: accept; isCostly: true; width: 270; look: Button.Green; key: "social.challenge_accept" }
        ]

        Paragraph { id: who; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
        ChallengeEmblem { id: emblem; width: parent.width; size: 260 }
        Label {
            id: kind; width: parent.width; height: 56; size: Theme.fontTitle; color: Theme.gold
            alignment: Qt.AlignCenter
        }
        Tag { id: rules; anchors.horizontalCenter: parent.horizontalCenter; width: 480; colors: Theme.well }
        Paragraph {
            id: pause; key: "social.challenge_pause"; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignHCenter
        }
    }
}
