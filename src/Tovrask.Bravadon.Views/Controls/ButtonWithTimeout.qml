import QtQuick
import Tovrask.Bravadon.Views

//   ButtonWithTimeout { id: next; key: "battle_over.continue" }
ButtonWithTimeoutUiView {
    id: timed

    property alias key: face.key
    property alias look: face.look

    button: face
    timeoutTimerUiView: timeout
    width: 400
    height: 112

    Button { id: face; anchors.fill: parent; look: Button.Yellow }
    Countdown { id: timeout; x: (timed.width - width) / 2; y: -height + Theme.gapSmall; width: 160 }
}
