import QtQuick
import Host.Qt
import Tovrask.Bravadon.Views
import "../../Controls"

// The background of an event's picture: a sky and hills. Child items stand on a stage of 720 x 400 units, with their
// feet near y = 300.
EventCreativeView {
    id: creative

    property color zenith // the top of the sky
    property color horizon
    property alias land: hills.colors
    property alias hasLand: hills.active
    property alias drifting: drift.sources // pictures of the specks in the air
    default property alias cast: stage.data

    vfxHolder: effects
    greyVeil: veil

    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: creative.zenith }
            GradientStop { position: 0.62; color: creative.horizon }
        }
    }

    Effect {
        id: stage
        x: (creative.width - width) / 2
        y: (creative.height - height) / 2
        width: 720
        height: 400
        scale: Math.max(creative.width / width, creative.height / height)
        look: veil.active ? "#b08d86a0" : "transparent"

        ImageComponent {
            id: hills; y: 160; width: stage.width; height: stage.height - y; source: "sprites/events/Hills.svg"
            colors: Theme.green
        }
    }

    SceneObject {
        id: effects
        anchors.centerIn: parent

        Particles {
            id: drift
            playsWhenEnabled: true
            isOrnament: true
            sources: ["sprites/scenery/Mote.svg"]
            rate: 5
            area: Qt.size(creative.width, creative.height)
            speed: 24
            lifetime: 2.5
            size: 18
            sizes: [0, 0, 0.3, 1, 1, 0]
        }
    }

    // Covers the picture of a locked event. The stage's pictures become grey, too.
    SceneObject {
        id: veil
        active: false
        anchors.fill: parent

        Rectangle { anchors.fill: parent; color: "#a85c5574" }
    }
}
