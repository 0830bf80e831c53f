import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// Both halves of the board first move farther apart, as if to gain speed. After 0.42 seconds, they collide, and the
// camera shakes.
Director {
    id: start

    required property ArenaWorldView arena
    required property vector3d firstView // first position of the camera
    required property real gap // distance from each half to the middle before the battle starts
    required property WorldObject enemySide // the opponent's hero and its podium
    required property vector3d aside // position of enemySide before a battle
    required property Slide nearHalf
    required property Slide farHalf
    required property Item separator
    required property Particles dust

    asset: Timeline {
        duration: 1.1
        PropertyTrack {
            name: "CameraTrack"
            property: "localPosition"
            keys: [0, start.firstView, 0.3, Qt.vector3d(0, 0.1, -1.1), 0.42, Qt.vector3d(0, 0, 0.5),
                0.47, Qt.vector3d(0.1, -0.12, 0.45), 0.53, Qt.vector3d(-0.08, 0.09, 0.4),
                0.6, Qt.vector3d(0.05, -0.05, 0.3), 0.68, Qt.vector3d(-0.02, 0.02, 0.2), 0.95, Qt.vector3d(0, 0, 0)]
        }
        PropertyTrack {
            target: start.nearHalf; property: "distance"
            keys: [0, -start.gap, 0.28, -0.55, 0.42, 0, 0.5, -0.05, 0.58, 0]
        }
        PropertyTrack {
            target: start.farHalf; property: "distance"
            keys: [0, start.gap, 0.28, 0.55, 0.42, 0, 0.5, 0.05, 0.58, 0]
        }
        PropertyTrack {
            target: start.enemySide; property: "localPosition"; keys: [0, start.aside, 0.4, Qt.vector3d(0, 0, 0)]
        }
        PropertyTrack { target: start.separator; property: "opacity"; keys: [0, 1, 0.15, 0] }
        ControlTrack { target: start.dust; ControlClip { start: 0.42; duration: 0.68 } }
        PlayAudioEventTrack { PlayAudioEventClip { start: 0.4; eventData: "audio/battle/ArenaCloses" } }
        SignalTrack {
            target: start.arena
            Signal { start: 0.6; method: "DispatchStartTransitionCompletedEvent" }
            Signal { start: 0.75; method: "DispatchChampionsReadyTransitionCompletedEvent" }
        }
    }
}
