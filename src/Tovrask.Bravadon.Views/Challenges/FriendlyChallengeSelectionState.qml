import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendlyChallengeSelectionStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    continueButton: next
    battleWithUserTitle: who
    gameModeHolder: cards
    creativeUiViewPrefab: ChallengeCard {}

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "tournament.friendly"
        buttons: Button { id: next; width: 320; look: Button.Green; key: "social.challenge_continue" }

        Label { id: who; width: parent.width; height: 44; alignment: Qt.AlignCenter }
        Column { id: cards; width: parent.width; spacing: Theme.gapSmall }
    }
}
