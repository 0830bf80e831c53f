import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A blade comes out of the dark and strikes from both sides.
HeroTargetEventView {
    fxTransform: place
    fxDirector: strike

    WorldObject {
        id: place
        active: false
        sortingOffset: -0.3 // in front of the champion

        ImageComponent {
            id: dark; x: -width / 2; y: -206; transformOrigin: Item.Bottom; source: "sprites/effects/Pillar.svg"
            colors: ({main: "#5a2fb0", light: "#c070ff"})
        }
        ImageComponent { id: first; x: -width / 2; y: -130; source: "sprites/effects/Slash.svg" }
        ImageComponent { id: second; x: -width / 2; y: -130; isMirrored: true; source: "sprites/effects/Slash.svg" }
    }
    Director {
        id: strike
        asset: Timeline {
            duration: 0.8
            ActiveTrack { target: place; afterwards: ActiveTrack.Inactive; Clip { duration: 0.8 } }
            PropertyTrack { target: dark; property: "scale"; keys: [0, 0.2, 0.15, 1.1, 0.6, 1] }
            PropertyTrack { target: dark; property: "opacity"; keys: [0, 1, 0.5, 0.9, 0.8, 0] }
            PropertyTrack { target: first; property: "scale"; keys: [0.14, 0.3, 0.24, 1.3] }
            PropertyTrack { target: first; property: "opacity"; keys: [0.13, 0, 0.14, 1, 0.26, 1, 0.4, 0] }
            PropertyTrack { target: second; property: "scale"; keys: [0.3, 0.3, 0.4, 1.3] }
            PropertyTrack { target: second; property: "opacity"; keys: [0.29, 0, 0.3, 1, 0.42, 1, 0.56, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.14; eventData: "audio/battle/HeavyHit" } }
        }
    }
}
