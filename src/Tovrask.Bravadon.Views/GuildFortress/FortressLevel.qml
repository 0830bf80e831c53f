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

    imageFill: progress
    potentialFill: contribution
    levelText: number
    progressFillDirector: filling
    rewardClaimDirector: celebration
    width: isFirst ? badge.width : 268
    height: 150

    component Fill: ImageComponent {
        anchors { fill: parent; margins: 5 }
        border: 11; source: "sprites/shared/BarFill.svg"
    }

    // the bar from the star of the previous level to the star of this level; both ends are behind the stars
    SceneObject {
        active: !step.isFirst
        x: -20
        y: 54
        width: badge.x + 22 - x
        height: 44

        ImageComponent { anchors.fill: parent; border: 20; source: "sprites/battle/TeamBar.svg" }
        Fill { id: contribution; colors: Theme.yellow }
        Fill { id: progress; colors: Theme.green }
    }
    Item {
        id: badge
        x: step.width - width
        y: 14
        width: 124
        height: 124

        Glow { id: shine; anchors.centerIn: parent; size: 260; opacity: 0 }
        Icon {
            size: badge.width; tint: step.isReached ? Theme.white : Theme.panel.light
            source: "sprites/symbols/Star.svg"
        }
        Label { id: number; y: 4; width: badge.width; height: 116; size: Theme.fontTitle; alignment: Qt.AlignCenter }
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
        id: celebration
        asset: Timeline {
            PropertyTrack { target: badge; property: "scale"; keys: [0, 1, 0.15, 1.4, 0.35, 1.2, 0.6, 1] }
            PropertyTrack { target: badge; property: "rotation"; keys: [0, 0, 0.15, -12, 0.3, 10, 0.45, -5, 0.6, 0] }
            PropertyTrack { target: shine; property: "opacity"; keys: [0, 0, 0.15, 1, 0.7, 1, 1.2, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/guilds/FortressGrows" } }
        }
    }
}
