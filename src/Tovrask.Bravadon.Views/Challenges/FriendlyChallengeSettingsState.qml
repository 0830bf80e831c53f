import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendlyChallengeSettingsStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    challengeButton: challenge
    infoButton: info
    titleText: popup.title
    creativeImage: emblem.picture
    roundsRow: rounds
    championsRow: champions

    anchors.fill: parent

    Popup {
        id: popup
        buttons: Button {
            id: challenge; width: 380; look: Button.Yellow; key: "social.challenge_send"
            icon: "sprites/symbols/Battle.svg"
        }

        ChallengeEmblem {
            id: emblem
            width: parent.width

            Pressable {
                id: info; x: emblem.width - width; width: 72; height: 72
                Icon { anchors.centerIn: parent; source: "sprites/symbols/Info.svg" }
            }
        }
        ChallengeOptions { id: rounds; icon: "sprites/ranks/Trophy.svg" }
        ChallengeOptions { id: champions; icon: "sprites/symbols/Knight.svg" }
    }
}
