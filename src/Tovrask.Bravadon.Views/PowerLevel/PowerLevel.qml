import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PowerLevelUiView {
    id: meter

    powerLevelLabel: power
    winProbabilityLabel: chance
    powerLevelDiffLabel: difference
    tooltipButton: area
    powerChangeDirector: change
    width: 104
    height: 60

    Rectangle {
        anchors { fill: parent; margins: -4; topMargin: -3; bottomMargin: 1 }
        radius: 16; color: Qt.alpha(Theme.ink, 0.5)
    }
    Icon { x: 2; y: 2; size: 26; source: "sprites/symbols/Battle.svg" }
    Label { id: power; x: 30; width: meter.width - x }
    Label {
        id: chance; y: 30; width: meter.width; size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignHCenter
    }
    Label { id: difference; width: meter.width; opacity: 0; alignment: Qt.AlignHCenter }
    ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }
    Director {
        id: change
        asset: Timeline {
            PropertyTrack { target: meter; property: "powerChange"; keys: [0, 0, 0.15, 0, 0.6, 1] }
            PropertyTrack { target: power; property: "scale"; keys: [0, 1, 0.15, 1.25, 0.5, 1.1, 0.6, 1]; resets: true }
            PropertyTrack { target: difference; property: "opacity"; keys: [0, 0, 0.1, 1, 0.8, 1, 1, 0]; resets: true }
            PropertyTrack { target: difference; property: "y"; keys: [0, 30, 0.15, 56, 0.8, 56, 1, 62]; resets: true }
        }
    }
}
