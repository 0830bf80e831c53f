import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassCellUiView {
    id: cell

    property var colors: Theme.plate

    claimButton: button
    rewardIcon: reward
    claimedPanel: claimed
    claimablePanel: claimable
    lockIcon: lock
    claimDirector: claim
    unlockDirector: unlock

    width: 236 + (Theme.columnWidth - Theme.phoneWidth) / 2 // wider on a tablet
    height: 176

    Pressable {
        id: button
        anchors.fill: parent

        Glow { active: claimable.active; x: (cell.width - size) / 2; y: (cell.height - size) / 2; size: 380 }
        Plate {
            anchors.fill: parent
            colors: claimed.active ? Theme.well : claimable.active ? Theme.green : cell.colors
        }
        RewardIcon { id: reward; x: (cell.width - size) / 2; y: 8; size: 144; opacity: claimed.active ? 0.55 : 1 }
        Icon { id: claimed; x: cell.width - size + 8; y: -10; size: 60; source: "sprites/rewards/Check.svg" }
        Icon { id: lock; x: cell.width - size + 10; y: -12; size: 56; source: "sprites/symbols/Lock.svg" }
        SceneObject {
            id: claimable
            active: false

            Tag {
                id: call
                x: (cell.width - width) / 2; y: cell.height - 28; width: 140; height: 44
                key: "battle_pass.claim"; label.size: Theme.fontSmall; colors: Theme.yellow
            }
            Ornament {
                asset: Timeline { PropertyTrack { target: call; property: "scale"; keys: [0, 1, 0.45, 1.1, 0.9, 1] } }
            }
        }
        Sparkles {
            id: stars
            x: cell.width / 2; y: cell.height / 2; area: Qt.size(180, 120)
            burst: 16; speed: 280; drag: 0.9; size: 40; lifetime: 0.6
        }
    }

    Director {
        id: claim
        asset: Timeline {
            PropertyTrack { target: claimed; property: "scale"; keys: [0, 2.5, 0.2, 0.85, 0.32, 1]; resets: true }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Coins" } }
            PropertyTrack { target: reward; property: "scale"; keys: [0, 0.5, 0.3, 1.1, 0.45, 1]; resets: true }
            ControlTrack { target: stars; ControlClip { duration: 0.9 } }
        }
    }
    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack { target: cell; property: "scale"; keys: [0, 0.85, 0.2, 1.1, 0.4, 1]; resets: true }
            ControlTrack { target: stars; ControlClip { duration: 0.9 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.05; eventData: "audio/rewards/Point" } }
        }
    }
}
