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

    Rectangle { x: -4; y: -3; width: 112; height: 62; radius: 16; color: Qt.alpha(Theme.ink, 0.5) }
    ImageComponent { x: 2; y: 2; width: 26; height: 26; keepsShape: true; source: "sprites/symbols/Battle.svg" }
    Label { id: power; x: 30; width: 74 }
    Label { id: chance; y: 30; width: 104; alignment: Qt.AlignHCenter; size: Theme.fontSmall; color: Theme.soft }
    Label { id: difference; y: 4; width: 104; alignment: Qt.AlignHCenter; opacity: 0 }
    ButtonComponent { id: area; width: 104; height: 60; pressedAudio: "audio/interface/Button" }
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
