import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The dust that flies up when a charge ends.
ChargeEndFxComponent {
    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            ActiveTrack { target: wave; afterwards: ActiveTrack.Inactive; Clip { duration: 0.35 } }
            // Each key is [time, size, speed]. The wave spreads fast and slows down.
            PropertyTrack { target: wave; property: "scale"; keys: [[0, 0.3, 9], [0.35, 1.7, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0, 1, 0.15, 0.8, 0.35, 0] }
            ControlTrack { target: dust; ControlClip { duration: 0.6 } }
        }
    }
    ImageComponent {
        id: wave
        anchors.centerIn: parent
        active: false
        source: "sprites/effects/Ring.svg"
        colors: ({main: "#e6b978", light: "#fff3d0"})
    }
    Puff { id: dust }
}
