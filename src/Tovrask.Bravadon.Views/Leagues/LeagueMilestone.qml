import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A milestone. Its position is the point on the path where it stands.
LeagueMilestoneUiView {
    id: milestone

    readonly property real pictureY: -44 // the middle of the picture
    property real attention: 0 // above 0 for a moment after a tap on a locked milestone
    readonly property bool isLocked: progress === LeagueMilestoneUiView.Locked
    readonly property bool isClaimable: progress === LeagueMilestoneUiView.Claimable
    readonly property bool isDone: progress === LeagueMilestoneUiView.Done && !isCard

    button: tap
    image: icon
    amountText: amount
    unlockAmountText: needed.label
    tooltipTitle: tooltip.label
    unlockedDirector: unlocked
    claimedDirector: claimed
    revealDirector: revealed
    fadeDirector: faded
    lockedTapDirector: refused
    tooltipDirector: explained
    // A lower milestone covers a higher one. After a tap, a milestone may show a text, and then covers everything else.
    z: y + (attention > 0 || tooltip.active ? 2000 : 0)

    Rays { active: milestone.isClaimable; y: milestone.pictureY; size: 230; secondsPerTurn: 10 }
    ImageComponent {
        x: -width / 2
        y: -22
        width: 96
        height: 52
        source: "sprites/leagues/Pedestal.svg"
        colors: milestone.isLocked ? Theme.purple : milestone.isClaimable ? Theme.green : Theme.yellow
    }
    Pressable {
        id: tap
        x: -width / 2
        y: -84
        width: 96
        height: 112

        Icon { id: icon; x: (tap.width - size) / 2; y: 6; size: 84; transformOrigin: Item.Bottom }
        Label { id: amount; y: 68; width: tap.width; size: Theme.fontSmall; alignment: Qt.AlignHCenter }
        Icon { active: milestone.isDone; x: 62; y: 44; size: 40; source: "sprites/rewards/Check.svg" }
        Ornament {
            active: milestone.isClaimable || milestone.isCard
            speed: milestone.isClaimable ? 2.4 : 0.8 + milestone.x / 1800 // Cards do not float in step.
            asset: Timeline { PropertyTrack { target: icon; property: "y"; keys: [0, 6, 1, -8, 2, 6]; resets: true } }
        }
    }
    PrestigeTag {
        id: needed
        visible: milestone.isLocked && milestone.isNext || milestone.attention > 0
        y: -100
        scale: 1 + milestone.attention * 0.25
    }
    Label {
        id: gain; x: -width / 2; width: 200; opacity: 0; size: Theme.fontTitle; color: Theme.gold
        alignment: Qt.AlignHCenter; text: amount.text
    }
    Tag {
        id: tooltip
        active: false
        // In the middle, but at least 10 away from the edges of the map.
        x: Math.max(10 - milestone.x, Math.min(-width / 2, Theme.phoneWidth - 10 - milestone.x - width))
        // The tooltip of a low milestone is above the milestone. Below it, the previous island's bridge would cover the
        // tooltip.
        y: milestone.y < 800 ? 32 : needed.visible ? -184 : -146
        width: 340
    }
    StarBurst { id: stars; y: milestone.pictureY; burst: 14; speed: 340; size: 26 }

    Director {
        id: unlocked
        asset: Timeline {
            PropertyTrack { target: tap; property: "scale"; keys: [0, 1, 0.12, 1.45, 0.3, 0.92, 0.42, 1] }
            ControlTrack { target: stars; ControlClip { duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/leagues/Milestone" } }
        }
    }
    Director {
        id: claimed
        asset: Timeline {
            PropertyTrack { target: gain; property: "y"; keys: [0, -90, 0.9, -190] }
            PropertyTrack { target: gain; property: "opacity"; keys: [0, 1, 0.6, 1, 0.9, 0]; resets: true }
            ControlTrack { target: stars; ControlClip { duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/interface/Coins" } }
        }
    }
    Director {
        id: revealed
        asset: Timeline {
            PropertyTrack { target: milestone; property: "scale"; keys: [0, 0, 0.16, 1.25, 0.3, 1]; resets: true }
            PlayAudioEventTrack { PlayAudioEventClip { duration: 0.1; eventData: "audio/interface/PickUp" } }
        }
    }
    Director {
        id: faded
        asset: Timeline {
            PropertyTrack { target: milestone; property: "scale"; keys: [0, 1, 0.15, 1.25, 0.4, 0] }
            ActiveTrack { target: tap; afterwards: ActiveTrack.Inactive; Clip { duration: 0.4 } }
        }
    }
    Director {
        id: refused
        asset: Timeline {
            PropertyTrack {
                target: milestone; property: "attention"; keys: [0, 0.01, 0.12, 1, 0.3, 0.4, 2.8, 0.4, 3, 0]
                resets: true
            }
            PropertyTrack { target: icon; property: "rotation"; keys: [0, 0, 0.06, -9, 0.16, 8, 0.26, -4, 0.34, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Refused" } }
        }
    }
    Director {
        id: explained
        asset: Timeline {
            ActiveTrack { target: tooltip; afterwards: ActiveTrack.Inactive; Clip { duration: 3 } }
            PropertyTrack { target: tooltip; property: "scale"; keys: [0, 0.3, 0.12, 1.1, 0.2, 1, 2.85, 1, 3, 0] }
        }
    }
}
