import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

CardProgressUiView {
    id: bar

    readonly property alias filling: fill

    progressBarText: cards
    progressBarMaxText: highest
    currentProgressBar: owned
    newProgressBar: added
    upgradeArrow: arrow
    progressBarFillTimeline: fill

    width: 192
    height: 26

    ImageComponent { anchors.fill: parent; border: 8; source: "sprites/cards/ProgressFrame.svg" }
    ImageComponent { id: added; source: "sprites/cards/ProgressFull.svg"; anchors { fill: parent; margins: 4 } }
    ImageComponent { id: owned; source: "sprites/cards/Progress.svg"; anchors { fill: parent; margins: 4 } }
    Label { id: cards; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
    Label {
        id: highest; anchors.fill: parent; alignment: Qt.AlignCenter; key: "champion_details.max_level"
        size: Theme.fontSmall
    }
    Icon { id: arrow; x: bar.width - 24; y: -8; size: 36; source: "sprites/cards/Upgrade.svg" }

    Director {
        id: fill
        asset: Timeline {
            duration: 0.7
            TweenValueTrack { name: "ProgressBarCurrentTrack"; TweenValueTrackClip { duration: 0.3; holdsAfter: true } }
            TweenValueTrack { name: "ProgressBarNewTrack"; TweenValueTrackClip { duration: 0.7; holdsAfter: true } }
            PropertyTrack { target: arrow; property: "scale"; keys: [0.5, 0, 0.62, 1.4, 0.7, 1] }
        }
    }
}
