import Host.Qt
import QtQuick

// Behind the screens between the battles of a tournament.
Item {
    id: backdrop

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#3a2474" }
            GradientStop { position: 0.45; color: "#5d3fa8" }
            GradientStop { position: 1; color: "#2a1a58" }
        }
    }
    SceneObject {
        x: backdrop.width / 2
        y: 120
        opacity: 0.55

        ImageComponent { id: rays; x: -1000; y: -1000; width: 2000; height: 2000; source: "sprites/battle/Rays.svg"; tint: "#b48cff" }
        Director {
            playsWhenEnabled: true
            endMode: Director.Loop
            asset: Timeline { PropertyTrack { target: rays; property: "rotation"; keys: [[0, 0, 6], [60, 360, 6]] } }
        }
    }
}
