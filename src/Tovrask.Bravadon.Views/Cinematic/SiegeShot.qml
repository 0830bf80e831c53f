import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline

Shot {
    skyTop: "#1a1044"
    skyLow: "#c2485a"
    ground: "#45407c"
    horizon: 640
    sky: Prop { name: "Moon"; at: Qt.point(590, 290) }

    Castle { id: castle; x: 360; y: 650; scale: 0.92; look: "#66241a66" }
    Prop { name: "Glow"; at: Qt.point(360, 760); scale: 2.2 }
    Item {
        id: army

        Extra { x: 215; y: 790; scale: 1.05; character: "Skeleton" }
        Extra { x: 90; y: 830; scale: 1.2; character: "UndeadRanger" }
        Extra { x: 560; y: 880; scale: 2.3; character: "BoneColossus"; isMirrored: true }
        Extra { x: 330; y: 900; scale: 1.4; character: "Zombie" }
        Extra { x: 130; y: 1010; scale: 1.8; character: "UndeadBlademaster" }
        Extra { x: 420; y: 1030; scale: 1.7; character: "Skeleton"; isMirrored: true }
        Extra { x: 650; y: 1040; scale: 1.7; character: "UndeadSorcerer"; isMirrored: true }
    }
    Particles {
        x: 360
        y: 700
        sources: ["sprites/scenery/Ember.svg"]
        playsWhenEnabled: true
        rate: 12
        area: Qt.size(760, 200)
        direction: -75
        spread: 30
        speed: 150
        lifetime: 3.5
        opacities: [0, 0, 0.2, 1, 1, 0]
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: army; property: "y"; keys: [0, 150, 0.5, 100, 0.6, 100, 1.1, 50, 1.2, 50, 1.7, 0] }
            PropertyTrack { target: castle; property: "x"; keys: [1.7, 360, 1.76, 350, 1.84, 368, 1.92, 356, 2, 360] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.7; eventData: "audio/battle/HeavyHit" } }
        }
    }
}
