import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// An artifact with a gold mark for each tier that it has reached.
ArtifactUiView {
    id: artifact

    icon: icon
    backgroundSelected: selected
    activationTimeline: activated
    deactivationTimeline: deactivated
    lockedView: locked
    lockedColor: Theme.grey.main
    button: area
    width: 58
    height: 68

    component Mark: ImageComponent { width: 18; height: 18; source: "sprites/synergies/Unit.svg" }

    ImageComponent {
        id: plate
        x: (artifact.width - width) / 2
        width: 54
        height: 54
        source: "sprites/battle/Portrait.svg"
        colors: Theme.panel
    }
    SceneObject {
        id: selected
        active: false

        Rectangle {
            width: artifact.width; height: 56; radius: 16; color: Theme.clear; border { width: 4; color: Theme.glow }
        }
    }
    Icon { id: icon; x: (artifact.width - width) / 2; y: 6; size: 38 }
    ImageComponent {
        id: locked
        active: false
        x: artifact.width - width
        y: 24
        width: 28
        height: 28
        source: "sprites/symbols/Lock.svg"
    }
    Row {
        visible: !locked.active
        anchors.horizontalCenter: parent.horizontalCenter
        y: 46
        spacing: -2

        Repeater { model: artifact.tier; Mark { colors: ({main: Theme.gold}) } }
        Repeater { model: artifact.potentialTiers; Mark { opacity: 0.6; colors: ({main: Theme.good}) } }
    }
    ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }

    Director {
        id: activated
        asset: Timeline {
            PropertyTrack { target: artifact; property: "scale"; keys: [0, 1, 0.1, 1.35, 0.4, 1]; resets: true }
        }
    }
    Director { // An artifact that has been used stays faint.
        id: deactivated
        asset: Timeline { PropertyTrack { target: plate; property: "opacity"; keys: [0, 1, 0.3, 0.4] } }
    }
}
