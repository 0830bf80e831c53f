import QtQuick
import Host.Qt
import "../../Controls"

// Darkens the picture of an event that has ended, and puts an hourglass in front of it.
SceneObject {
    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: Qt.alpha(Theme.night, 0.55) }
    Hover { x: parent.width / 2; y: parent.height / 2; scale: 2; source: "sprites/artifacts/Hourglass.svg" }
}
