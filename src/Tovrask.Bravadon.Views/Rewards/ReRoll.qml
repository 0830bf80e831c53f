import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

ReRollUiView {
    id: view
    reRollButton: button
    reRollArtifact: artifact
    width: 220
    height: 64

    Button {
        id: button
        anchors.fill: parent
        // A costly button ignores taps for a short time after isCostly has become true. So isCostly stays false until
        // the button is visible.
        isCostly: view.scale > 0 && view.opacity > 0
        look: artifact.active ? Button.Green : Button.Blue
    }
    Icon {
        id: artifact; active: false; x: view.width - 36; y: -14; size: 52
        source: "sprites/artifacts/GamblersDie.svg"
    }
}
