import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Bravadon.Timeline
import "../Controls"

// One of the four buttons beside the battle button. The selected button rises out of the bar.
NavigationButton {
    id: entry

    required property string picture
    required property string key
    property string specialPicture: picture
    property real risen: 0 // 1 while the button is selected

    button: touch
    icon: symbol
    notification: badge
    specialNotification: star
    selectTimeline: rise
    deselectTimeline: sink
    unlockTimeline: unlock
    height: parent.height

    ImageComponent {
        y: 10 - 26 * entry.risen
        width: entry.width
        height: 200
        opacity: Math.min(1, 2 * entry.risen)
        border: 30
        source: "sprites/navigation/Chosen.svg"
        colors: Theme.blue
    }
    Pressable {
        id: touch
        width: entry.width
        height: entry.height
        pressedAudio: entry.isLocked ? "audio/interface/Refused" : "audio/interface/Button"

        Icon {
            id: symbol
            x: (touch.width - width) / 2
            y: 16 - 20 * entry.risen
            size: 74
            scale: 1 + 0.24 * entry.risen
            source: entry.isSpecial ? entry.specialPicture : entry.picture
            overlay: Qt.alpha(Theme.well.main, entry.isLocked ? 0.72 : 0)
        }
        Icon {
            active: entry.isLocked; x: (touch.width - width) / 2 + 20; y: 50; size: 38
            source: "sprites/symbols/Lock.svg"
        }
        Label {
            x: 5
            y: 88 - 3 * entry.risen
            width: touch.width - 2 * x
            height: 30
            key: entry.key
            size: Theme.fontSmall
            color: entry.isSelected ? Theme.white : entry.isLocked ? Theme.faint : Theme.soft
            alignment: Qt.AlignCenter
        }
        Badge { id: badge; active: false; x: touch.width / 2 + 14; y: 2 - 22 * entry.risen; label.text: "!" }
        Icon {
            id: star; active: false; x: touch.width / 2 - 54; y: badge.y; size: 40
            source: "sprites/effects/Star.svg"
        }
    }
    Director {
        id: rise
        asset: Timeline { PropertyTrack { target: entry; property: "risen"; keys: [0, 0, 0.14, 1.2, 0.26, 1] } }
    }
    Director { id: sink; asset: Timeline { PropertyTrack { target: entry; property: "risen"; keys: [0, 1, 0.14, 0] } } }
    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack {
                target: symbol; property: "rotation"; keys: [0, 0, 0.1, -14, 0.22, 14, 0.34, -10, 0.46, 6, 0.6, 0]
            }
            PropertyTrack { target: touch; property: "scale"; keys: [0, 1, 0.2, 1.35, 0.5, 1.3, 0.7, 0.95, 0.8, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Reward" } }
        }
    }
}
