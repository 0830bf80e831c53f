import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

RewardTrackCellUiView {
    id: cell

    rewardIcon: reward
    nameLabel: name
    prestigeTargetLabel: target.label
    claimedStatePanel: claimed
    wobbleButton: button
    claimedDirector: claim
    prestigeWobbleTimeline: shakeTarget
    claimedWobbleTimeline: shakeCheck

    width: Theme.columnWidth
    height: 210

    Rectangle { // the line from the sword to the plate
        x: 120; y: (cell.height - height) / 2; width: 110; height: 12
        color: claimed.active ? Theme.gold : Theme.plate.light; border { width: 3; color: Theme.ink }
    }
    Panel {
        id: plate
        x: 216 // leaves room for the sword of the RewardTrackState
        y: 14
        width: cell.width - x - 28
        height: cell.height - 2 * y
        colors: claimed.active ? Theme.deepened(Theme.green) : Theme.panel

        Well { id: frame; x: 16; y: 14; width: 170; height: 146 }
        RewardIcon { id: reward; x: frame.x + (frame.width - size) / 2; y: 10; size: 146 }
        Label { id: name; x: 204; y: 26; width: plate.width - x - 26; height: 50; alignment: Qt.AlignVCenter; size: 32 }
        Tag { id: target; x: 202; y: 88; width: 150; colors: Theme.well }
        Icon {
            id: claimed; x: plate.width - width - 28; anchors.verticalCenter: target.verticalCenter; size: 76
            source: "sprites/rewards/Check.svg"
        }
        Rectangle { id: flash; anchors.fill: parent; radius: 34; color: Theme.white; opacity: 0 }
        Sparkles {
            id: stars; x: plate.width / 2; y: plate.height / 2; area: Qt.size(420, 140); burst: 24; speed: 300
            drag: 0.9; size: 44; startColor: Theme.glow
        }
        ButtonComponent { id: button; anchors.fill: parent; clickedAudio: "audio/interface/PickUp" }
    }

    Director {
        id: claim
        asset: Timeline {
            PropertyTrack { target: plate; property: "scale"; keys: [0, 1, 0.1, 1.08, 0.3, 1] }
            PropertyTrack { target: flash; property: "opacity"; keys: [0, 0.8, 0.35, 0] }
            PropertyTrack { target: reward; property: "scale"; keys: [0, 1, 0.16, 1.35, 0.45, 1] }
            PropertyTrack { target: claimed; property: "scale"; keys: [0, 3, 0.2, 0.85, 0.32, 1] }
            ControlTrack { target: stars; ControlClip { duration: 1.3 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Reward" } }
        }
    }
    Director {
        id: shakeTarget
        asset: Timeline {
            PropertyTrack { target: target; property: "scale"; keys: [0, 1, 0.1, 1.3, 0.22, 0.94, 0.32, 1] }
        }
    }
    Director {
        id: shakeCheck
        asset: Timeline {
            PropertyTrack { target: claimed; property: "rotation"; keys: [0, 0, 0.08, -20, 0.2, 16, 0.32, 0] }
        }
    }
}
