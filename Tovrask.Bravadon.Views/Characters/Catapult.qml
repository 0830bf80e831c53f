import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// The hero points at a tile, and a boulder falls on it.
HeroBashAbilityFxComponent {
    id: catapult

    required property Rig rig

    priority: 5
    targetPositionTransform: place

    Director {
        asset: Timeline {
            PropertyTrack { target: catapult.rig.weaponHand; property: "swing"; keys: [0, 0, 0.1, -40, 0.25, 60, 0.7, 50, 0.9, 0]; resets: true }
            PropertyTrack { target: catapult.rig.torso; property: "swing"; keys: [0, 0, 0.1, -8, 0.25, 12, 0.9, 0]; resets: true }
            ActiveTrack { target: place; afterwards: ActiveTrack.Inactive; Clip { duration: 1.1 } }
            ActiveTrack { target: boulder; afterwards: ActiveTrack.Active; Clip { duration: 0.42 } }
            PropertyTrack { target: boulder; property: "y"; keys: [[0, -900, 900], [0.34, -74, 3200], [0.42, -66, 0]] }
            PropertyTrack { target: boulder; property: "rotation"; keys: [[0, -200, 500], [0.34, 0, 500]] }
            ActiveTrack { target: wave; afterwards: ActiveTrack.Inactive; Clip { start: 0.34; duration: 0.45 } }
            PropertyTrack { target: wave; property: "scale"; keys: [[0.34, 0.3, 9], [0.79, 2, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [0.34, 1, 0.5, 0.8, 0.79, 0] }
            ControlTrack { target: dust; ControlClip { start: 0.36; duration: 0.7 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.33; eventData: "audio/battle/HeavyHit" } }
        }
    }
    WorldObject {
        id: place
        active: false
        ImageComponent { id: wave; x: -80; y: -34; active: false; source: "sprites/effects/Ring.svg"; colors: ({main: "#e6b978", light: "#fff3d0"}) }
        ImageComponent { id: boulder; x: -45; source: "sprites/effects/Boulder.svg" }
        Puff { id: dust; burst: 14; area: Qt.size(110, 24); speed: 160 }
    }
}
