import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TooltipStateUiView {
    touchDetectorComponent: touches
    tooltipParent: place
    background: darkness

    anchors.fill: parent

    SceneObject { // only visible behind a tooltip of a tutorial
        id: darkness
        active: false
        anchors.fill: parent

        Rectangle { anchors.fill: parent; color: Theme.scrim }
        SafeColumn {
            Label {
                y: parent.height - 210; width: parent.width; height: 56; key: "tooltip.tap_to_continue"
                color: Theme.soft; alignment: Qt.AlignCenter
            }
        }
    }
    PointerArea { anchors.fill: parent } // The touch that closes the tooltip must not reach anything below.
    TouchDetectorComponent { id: touches }
    SceneObject { id: place; x: parent.width / 2; y: parent.height / 2 }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        asset: Timeline { PropertyTrack { target: place; property: "opacity"; keys: [0, 0.3, 0.1, 1] } }
    }
}
