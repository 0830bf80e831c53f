import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

MatchmakingStateUiView {
    matchmakingUiViewContainer: search
    continuePanel: anywhere
    anchors.fill: parent

    SceneObject { id: search; anchors.fill: parent }
    ButtonComponent {
        id: anywhere
        active: false
        anchors.fill: parent
        clickedAudio: "audio/interface/Button"

        Label { y: parent.height - 90; width: parent.width; alignment: Qt.AlignHCenter; key: "battle_over.continue" }
    }
}
