import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Rewards"

// One level in the row of fortress levels. The progress bar is on the left of the level's number.
FortressUpgradeLevelUiView {
    id: step

    property bool isFirst: false // The first level has no progress bar.

    imageFill: runes
    potentialFill: gift
    levelText: number
    progressFillDirector: filling
    rewardClaimDirector: party
    width: isFirst ? 124 : 268
    height: 150

    SceneObject {
        active: !step.isFirst
        x: -20
        y: 54
        width: step.width - 82
        height: 44

        ImageComponent { anchors.fill: parent; border: 20; source: "sprites/battle/TeamBar.svg" }
        ImageComponent {
            id: gift; anchors { fill: parent; margins: 5 } border: 11; source: "sprites/shared/BarFill.svg"
            colors: Theme.yellow
        }
        ImageComponent {
            id: runes; anchors { fill: parent; margins: 5 } border: 11; source: "sprites/shared/BarFill.svg"
            colors: Theme.green
        }
    }
    Item {
        id: badge
        x: step.width - 124
        y: 14
        width: 124
        height: 124

        Glow { id: shine; x: 62 - width / 2; y: 62 - height / 2; size: 260; opacity: 0 }
        Icon {
            anchors.fill: parent; size: 124; tint: step.isReached ? Theme.white : Theme.panel.light
            source: "sprites/symbols/Star.svg"
        }
        Label { id: number; y: 4; width: 124; height: 116; size: Theme.fontTitle; alignment: Qt.AlignCenter }
    }
    Director {
        id: filling
        asset: Timeline {
            TweenValueTrack {
                name: "PlayerContributionFillTrack"
                TweenValueTrackClip { start: 0.1; duration: 0.35; holdsBefore: true; holdsAfter: true }
            }
            TweenValueTrack {
                name: "FillTweenTrack"
                TweenValueTrackClip { start: 0.35; duration: 0.55; holdsBefore: true; holdsAfter: true }
            }
            SignalTrack { target: step; Signal { start: 0.95; method: "FireOnContributionPartEndedEvent" } }
        }
    }
    Director {
        id: party
        asset: Timeline {
            PropertyTrack { target: badge; property: "scale"; keys: [0, 1, 0.15, 1.4, 0.35, 1.2, 0.6, 1] }
            PropertyTrack { target: badge; property: "rotation"; keys: [0, 0, 0.15, -12, 0.3, 10, 0.45, -5, 0.6, 0] }
            PropertyTrack { target: shine; property: "opacity"; keys: [0, 0, 0.15, 1, 0.7, 1, 1.2, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/guilds/FortressGrows" } }
        }
    }
}
