import QtQuick
import Host.Qt

// Something in the water that rocks with the waves.
SceneObject {
    id: swimmer

    property alias source: picture.source
    property real lift: 6 // how far the picture tilts from one side to the other, in degrees

    Thing { id: picture; at: "0,30"; scale: 0.85 }

    Ornament {
        asset: Timeline {
            PropertyTrack {
                target: picture; property: "rotation"
                keys: [0, -swimmer.lift / 2, 1.9, swimmer.lift / 2, 3.8, -swimmer.lift / 2]
            }
        }
    }
}
