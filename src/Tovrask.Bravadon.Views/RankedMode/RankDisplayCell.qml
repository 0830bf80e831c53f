import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RankDisplayCellUiView {
    id: cell

    badge: picture
    button: tap
    rankNameText: name
    trophyRequirement: needed
    trophyRequirementText: neededText
    trophyCountText: bar.label
    trophyProgress: bar.fill
    lockImage: lock
    clickTimeline: wobble
    width: Theme.pageWidth - 2 * Theme.gap
    height: 132

    Plate {
        y: 8; width: cell.width; height: 120; opacity: cell.isCurrent ? 1 : 0.5
        colors: cell.isCurrent ? Theme.blue : Theme.well
    }
    ButtonComponent { id: tap; anchors.fill: parent; pressedAudio: "audio/interface/PickUp" }
    RankBadge { id: picture; x: 16; y: (cell.height - size) / 2; size: cell.isCurrent ? 150 : 124; glow: cell.shine }
    // at the lower right of the badge
    Icon { id: lock; x: picture.x + 80; y: picture.y + 70; size: 48; source: "sprites/symbols/Lock.svg" }
    Label {
        id: name
        x: 180
        y: cell.isCurrent ? 16 : 40
        width: 260
        size: Theme.fontLarge
        color: cell.isCurrent || cell.isPassed ? Theme.white : Theme.soft
    }
    ProgressBar {
        id: bar
        active: cell.isCurrent
        x: name.x + Theme.margin
        y: 68
        width: cell.width - x - Theme.margin
        colors: Theme.yellow

        Icon { x: -26; y: -6; size: 52; source: "sprites/ranks/Trophy.svg" }
    }
    SceneObject {
        id: needed
        x: cell.width - 172
        y: 42

        Icon { size: 48; source: "sprites/ranks/Trophy.svg" }
        Label { id: neededText; x: 54; y: 4; width: 104; color: Theme.gold }
    }
    Icon {
        active: cell.isPassed; x: cell.width - width - 28; y: (cell.height - height) / 2
        source: "sprites/rewards/Check.svg"
    }
    Director {
        id: wobble
        asset: Timeline {
            PropertyTrack { target: picture; property: "scale"; keys: [0, 1, 0.1, 1.2, 0.3, 1]; resets: true }
            PropertyTrack {
                target: picture; property: "rotation"; keys: [0, 0, 0.08, -9, 0.2, 7, 0.32, 0]; resets: true
            }
        }
    }
}
