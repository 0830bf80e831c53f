import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Figures"

// The hero points at a tile, and a boulder falls on it. It lands 1.5 seconds after the start, at the moment of the
// damage.
HeroBashAbilityFxComponent {
    id: catapult

    required property Rig rig

    priority: 5 // The same ability also starts HeroMagic, but the smaller priority wins.
    targetPositionTransform: place

    Director {
        asset: Timeline {
            PropertyTrack {
                target: catapult.rig.weaponHand; property: "swing"
                keys: [0, 0, 0.1, -40, 0.25, 60, 0.7, 50, 0.9, 0]; resets: true
            }
            PropertyTrack {
                target: catapult.rig.torso; property: "swing"; keys: [0, 0, 0.1, -8, 0.25, 12, 0.9, 0]; resets: true
            }
            ActiveTrack { target: place; afterwards: ActiveTrack.Inactive; Clip { start: 0.25; duration: 2 } }
            ActiveTrack { target: aim; Clip { start: 0.25; duration: 1.25 } }
            PropertyTrack {
                target: aim; property: "scale"; keys: [0.25, 2.6, 0.5, 1.5, 0.75, 1.7, 1, 1.5, 1.25, 1.7, 1.5, 1.5]
            }
            PropertyTrack { target: aim; property: "opacity"; keys: [0.25, 0, 0.45, 0.9] }
            ActiveTrack { target: boulder; afterwards: ActiveTrack.Active; Clip { start: 1.16; duration: 0.42 } }
            // The third number of each key is the speed at this moment.
            PropertyTrack {
                target: boulder; property: "y"; keys: [[1.16, -900, 900], [1.5, -74, 3200], [1.58, -66, 0]]
            }
            PropertyTrack { target: boulder; property: "rotation"; keys: [[1.16, -200, 500], [1.5, 0, 500]] }
            ActiveTrack { target: wave; afterwards: ActiveTrack.Inactive; Clip { start: 1.5; duration: 0.45 } }
            PropertyTrack { target: wave; property: "scale"; keys: [[1.5, 0.3, 9], [1.95, 2, 0]] }
            PropertyTrack { target: wave; property: "opacity"; keys: [1.5, 1, 1.66, 0.8, 1.95, 0] }
            ControlTrack { target: dust; ControlClip { start: 1.52; duration: 0.7 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.49; eventData: "audio/battle/HeavyHit" } }
        }
    }
    WorldObject {
        id: place
        active: false
        ImageComponent {
            id: aim; anchors.centerIn: parent; active: false; source: "sprites/effects/Ring.svg"
            colors: ({main: "#e0523c", light: "#ffb8a0"})
        }
        ImageComponent {
            id: wave; anchors.centerIn: parent; active: false; source: "sprites/effects/Ring.svg"
            colors: ({main: "#e6b978", light: "#fff3d0"})
        }
        ImageComponent { id: boulder; x: -width / 2; source: "sprites/effects/Boulder.svg" }
        Puff { id: dust; burst: 14; area: Qt.size(110, 24); speed: 160 }
    }
}
