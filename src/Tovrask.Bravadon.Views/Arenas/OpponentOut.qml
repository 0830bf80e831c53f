import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// The opponent's half first moves a little towards the middle, as if to gain speed. Then it slides away with everybody
// on it.
Director {
    id: leaving

    required property vector3d view // position of the camera
    required property real gap // distance from the half to the middle before a battle
    required property Slide farHalf
    required property WorldObject enemySide // the opponent's hero and its podium
    required property vector3d aside // position of enemySide before a battle
    required property Item separator
    readonly property real way: 16 // how far the half slides, in tiles

    asset: Timeline {
        PropertyTrack {
            name: "CameraTrack"; property: "localPosition"
            keys: [0, leaving.view, 0.25, leaving.view.plus(Qt.vector3d(0, 0, -0.25)), 1.1, leaving.view]
        }
        PropertyTrack {
            target: leaving.farHalf; property: "distance"; keys: [0, leaving.gap, 0.2, 0, 1.1, leaving.way]
        }
        PropertyTrack {
            target: leaving.enemySide; property: "localPosition"
            keys: [0, leaving.aside, 0.2, leaving.aside, 1.1, leaving.aside.plus(Qt.vector3d(0, 0, leaving.way))]
        }
        PropertyTrack { target: leaving.separator; property: "opacity"; keys: [0, 1, 0.2, 0] }
        PlayAudioEventTrack { PlayAudioEventClip { start: 0.15; eventData: "audio/battle/ArenaOpens" } }
    }
}
