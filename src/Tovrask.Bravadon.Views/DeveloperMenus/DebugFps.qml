import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FpsCounterUiView {
    text: rate
    x: 8
    y: 462 // below DebugEntryPoint
    width: 112
    height: 32

    Label { id: rate; anchors.fill: parent; size: Theme.fontSmall; color: Theme.good; alignment: Qt.AlignCenter }
}
