import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline

// The player's new hero jumps onto its podium.
Director {
    id: joining

    required property vector3d view // position of the camera
    required property WorldObject hero

    asset: Timeline {
        PropertyTrack {
            name: "CameraTrack"; property: "localPosition"
            keys: [0, joining.view, 0.5, joining.view, 0.58, joining.view.plus(Qt.vector3d(0, -0.1, 0)),
                0.8, joining.view]
        }
        PropertyTrack {
            target: joining.hero
            property: "localPosition"
            keys: [0, Qt.vector3d(-2.5, 0.5, 0), 0.25, Qt.vector3d(-1.2, 2, 0), 0.5, Qt.vector3d(0, 0, 0),
                0.6, Qt.vector3d(0, 0.18, 0), 0.7, Qt.vector3d(0, 0, 0)]
            resets: true
        }
        PlayAudioEventTrack { PlayAudioEventClip { start: 0.48; eventData: "audio/battle/Landing" } }
    }
}
