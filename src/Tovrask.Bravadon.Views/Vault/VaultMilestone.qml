import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A mark above the bar that points at the milestone's place.
VaultMilestoneUiView {
    id: mark

    rewardSprite: picture
    amountText: amount
    button: touch
    unlockDirector: unlock
    x: (parent?.width ?? 0) * percentage - width / 2
    y: 10 - height // The tip reaches into the bar.
    width: 88
    height: 104

    Pressable {
        id: touch
        anchors.fill: parent

        ImageComponent {
            anchors.fill: parent; source: "sprites/vault/Pin.svg"
            colors: mark.isUnlocked ? Theme.green : Theme.well
        }
        Icon { id: picture; x: (mark.width - size) / 2; y: 8; size: 58 }
        Label {
            id: amount; x: 8; y: 52; width: mark.width - 2 * x; height: 30; size: Theme.fontSmall
            alignment: Qt.AlignCenter
        }
        Icon { active: mark.isUnlocked; x: 56; y: -6; size: 36; source: "sprites/rewards/Check.svg" }
    }
    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack { target: mark; property: "scale"; keys: [0, 1, 0.12, 1.35, 0.35, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/rewards/Point" } }
        }
    }
}
