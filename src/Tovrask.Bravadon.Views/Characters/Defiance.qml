import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion's health has fallen to 0, but the champion does not die yet.
UndyingFxComponent {
    id: defiance

    required property Rig rig

    blendType: FxComponent.Additive

    Director {
        asset: Timeline {
            PropertyTrack {
                target: defiance.rig; property: "flash"; keys: [0, "#fffff3a8", 0.15, "#fffff3a8", 0.6, "#00fff3a8"]
                resets: true
            }
            ActiveTrack { target: skull; afterwards: ActiveTrack.Inactive; Clip { duration: 0.7 } }
            PropertyTrack { target: skull; property: "scale"; keys: [0, 0.6, 0.14, 2, 0.24, 1.7, 0.7, 2.2] }
            PropertyTrack { target: skull; property: "opacity"; keys: [0, 1, 0.4, 1, 0.7, 0] }
        }
    }
    // This picture shows a skull.
    ImageComponent { id: skull; x: -width / 2; y: -110; active: false; source: "sprites/text/Undying.svg" }
}
