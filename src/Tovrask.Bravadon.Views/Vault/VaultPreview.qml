import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A tool for work on the vault's timelines. The game itself never opens this view.
VaultStateViewMocker {
    component Action: Button { width: 160; height: Theme.smallButtonHeight }

    vaultStateWorldView: world
    vaultStateUiView: screen
    introButton: arrive
    beatButton: beat
    shooButton: shoo
    anchors.fill: parent

    VaultWorld { id: world }
    VaultState { id: screen }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; margins: Theme.margin }
        spacing: Theme.gapSmall

        Action { id: arrive; text: "Arrive" }
        Action { id: beat; text: "Beat" }
        Action { id: shoo; text: "Shoo" }
    }
}
