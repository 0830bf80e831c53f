import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Home"
import "../Navigation"

EventsEntryPointUiView {
    id: view

    entryButton: entry
    genericNotification: bubble
    unlockAnimation: unlock

    width: entry.width
    height: entry.height

    HomeEntry {
        id: entry
        icon: "sprites/events/Calendar.svg"
        key: "events.events"
        colors: view.isOpen ? Theme.yellow : Theme.grey
        picture.overlay: Qt.alpha(Theme.grey.main, view.isOpen ? 0 : 0.7)

        Icon {
            id: lock; active: !view.isOpen; x: (entry.width - size) / 2; y: 34; size: 48
            source: "sprites/symbols/Lock.svg"
        }
    }
    StarBurst { id: stars; anchors.centerIn: parent; burst: 24; drag: 0.9; lifetime: 0.8; size: 30; spin: 0 }
    // On the home screen, the bubble is below the league's name.
    GenericNotification { id: bubble; x: view.width; y: 132; isBeside: true }

    // The lock shakes for 0.8 seconds. Then it disappears, and the button gets its colours.
    Director {
        id: unlock
        asset: Timeline {
            duration: 1.8
            PropertyTrack {
                target: lock; property: "rotation"; keys: [0.2, 0, 0.3, -18, 0.42, 18, 0.54, -22, 0.66, 22, 0.8, 0]
            }
            PropertyTrack { target: entry; property: "scale"; keys: [0, 1, 0.8, 1.15, 0.95, 1.3, 1.3, 1] }
            ActiveTrack {
                target: view; property: "isOpen"; afterwards: ActiveTrack.Active
                Clip { start: 0.8; duration: 1 }
            }
            ControlTrack { target: stars; ControlClip { start: 0.8; duration: 1 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.8; eventData: "audio/interface/Reward" } }
        }
    }
}
