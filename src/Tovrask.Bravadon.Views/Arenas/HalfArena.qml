import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// While this timeline plays, the opponent's half is out of sight. The camera moves down to the other half.
Director {
    id: half

    required property vector3d lastView // last position of the camera
    required property Slide farHalf
    required property WorldObject enemySide
    required property SceneObject separator // the edge of the half that is visible

    endMode: Director.Hold
    asset: Timeline {
        duration: 0.7
        PropertyTrack {
            name: "CameraTrack"; property: "localPosition"
            keys: [0, half.lastView.plus(Qt.vector3d(0, 0.6, -2.5)), 0.7, half.lastView]; resets: true
        }
        // 40 tiles away, the opponent's half and hero are out of sight.
        PropertyTrack { target: half.farHalf; property: "distance"; keys: [0, 40]; resets: true }
        PropertyTrack {
            target: half.enemySide; property: "localPosition"; keys: [0, Qt.vector3d(0, 0, 40)]; resets: true
        }
        ActiveTrack { target: half.separator; afterwards: ActiveTrack.Inactive; Clip { duration: 1 } }
    }
}
