import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// The camera moves down to the board, the halves of the board slide in, and the opponent's hero jumps onto its podium.
Director {
    id: opening

    required property vector3d lastView // last position of the camera
    required property real gap // distance from each half to the middle before the battle starts
    required property WorldObject enemySide // the opponent's hero and its podium
    required property vector3d aside // position of enemySide before a battle
    required property Slide nearHalf
    required property Slide farHalf
    required property WorldObject opponent // contains the opponent's hero
    required property Item separator
    property bool onlyOpponent: false // if true, the player's half is already there

    asset: Timeline {
        PropertyTrack {
            name: "CameraTrack"
            property: "localPosition"
            keys: [0, opening.lastView.plus(Qt.vector3d(0, 1.2, -3.5)),
                0.25, opening.lastView.plus(Qt.vector3d(0, 1.1, -3.1)),
                0.95, opening.lastView.plus(Qt.vector3d(0, 0, 0.25)),
                1.2, opening.lastView]
        }
        PropertyTrack {
            target: opening.nearHalf
            property: "distance"
            keys: opening.onlyOpponent ? [0, -opening.gap] :
                [0, -1.3, 0.25, -1.2, 0.7, 0, 0.85, -opening.gap * 1.3, 1, -opening.gap]
        }
        PropertyTrack {
            target: opening.farHalf; property: "distance"
            keys: [0, 2.6, 0.25, 2.5, 0.7, 0, 0.85, opening.gap * 1.3, 1, opening.gap]
        }
        PropertyTrack { target: opening.enemySide; property: "localPosition"; keys: [0, opening.aside] }
        PropertyTrack { target: opening.separator; property: "opacity"; keys: [0, 0, 0.75, 0, 0.95, 1] }
        PropertyTrack {
            target: opening.opponent
            property: "localPosition"
            keys: [0, Qt.vector3d(3.5, 0, 0), 0.75, Qt.vector3d(3.5, 0, 0), 0.9, Qt.vector3d(2.2, 1.3, 0),
                1.05, Qt.vector3d(1, 1.5, 0), 1.2, Qt.vector3d(0, 0, 0)]
        }
        PlayAudioEventTrack {
            name: "AudioTrack"
            PlayAudioEventClip { start: 0.15; eventData: "audio/battle/ArenaOpens" }
        }
    }
}
