import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// The champion's own ability: it gathers its strength, rises and lets it go.
ChampionAbilityFxComponent {
    id: surge

    required property Rig rig

    priority: 10

    Director {
        asset: Timeline {
            PropertyTrack { target: surge.rig; property: "flash"; keys: [0, "#00fff0a0", 0.24, "#70fff0a0", 0.34, "#a0ffffff", 0.5, "#00fff0a0"]; resets: true }
            PropertyTrack { target: surge.rig.whole; property: "squash"; keys: [0, 1, 0.2, 0.82, 0.36, 1.18, 0.6, 0.94, 0.75, 1]; resets: true }
            PropertyTrack { target: surge.rig.whole; property: "reachY"; keys: [0, 0, 0.2, 0, 0.4, -34, 0.62, 0]; resets: true }
            PropertyTrack { target: surge.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.2, 6, 0.36, -30, 0.75, 0]; resets: true }
            PropertyTrack { target: surge.rig.offHand; property: "reachY"; keys: [0, 0, 0.2, 6, 0.36, -26, 0.75, 0]; resets: true }
            ActiveTrack { target: ring; afterwards: ActiveTrack.Inactive; Clip { start: 0.3; duration: 0.4 } }
            PropertyTrack { target: ring; property: "scale"; keys: [[0.3, 0.2, 6], [0.7, 1.5, 0]] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.3, 1, 0.45, 0.9, 0.7, 0] }
            ControlTrack { target: stars; ControlClip { start: 0.3; duration: 0.45 } }
        }
    }

    ImageComponent { id: ring; x: -80; y: -34; z: -1; active: false; source: "sprites/effects/Ring.svg" }
    Particles {
        id: stars
        y: -60
        sources: ["sprites/effects/Star.svg"]
        burst: 10
        area: Qt.size(40, 50)
        speed: 300
        drag: 2
        gravity: 260
        lifetime: 0.6
        size: 20
        spin: 200
        sizes: [0, 0.3, 0.2, 1, 1, 0]
    }
}
