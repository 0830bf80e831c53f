import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Controls"

Shot {
    id: shot

    skyTop: "#120a2c"
    skyLow: "#2f6a66"
    ground: "#2c4152"
    horizon: 800
    sky: [
        Rays { x: 360; y: 520; size: 1500; opacity: 0.35; secondsPerTurn: 50; tint: "#a6ff4d" },
        Prop { name: "Moon"; at: Qt.point(360, 760); scale: 2.6; tint: "#d8ffb0" },
        Rectangle {
            id: lightning
            x: -200
            y: -400
            width: 1120
            height: shot.horizon - y
            color: "#e4ffd0"
            opacity: 0
        }
    ]

    Prop { name: "DeadTree"; at: Qt.point(40, 830); scale: 2; tint: "#56607c" }
    Prop { name: "DeadTree"; at: Qt.point(690, 820); scale: 1.7; tint: "#56607c"; isMirrored: true }
    Prop { name: "Tombstone"; at: Qt.point(170, 850); tint: "#9fb8c0" }
    Prop { name: "Tombstone"; at: Qt.point(560, 860); scale: 1.1; rotation: 8; tint: "#9fb8c0" }
    Extra { x: 360; y: 960; scale: 3.9; character: "UndeadHero" }
    Extra { id: left; y: 1010; scale: 1.6; character: "Skeleton" }
    Extra { id: right; y: 1020; scale: 1.6; character: "Ghoul"; isMirrored: true }
    Particles {
        x: 360
        y: 900
        sources: ["sprites/scenery/Wisp.svg"]
        playsWhenEnabled: true
        rate: 9
        area: Qt.size(760, 260)
        spread: 30
        speed: 110
        lifetime: 4
        size: 34
        opacities: [0, 0, 0.2, 1, 1, 0]
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: lightning; property: "opacity"; keys: [0.6, 0, 0.66, 0.6, 1.3, 0] }
            PropertyTrack { target: left; property: "x"; keys: [0.9, -300, 1.3, 110, 1.4, 95] }
            PropertyTrack { target: right; property: "x"; keys: [1.1, 1020, 1.5, 615, 1.6, 630] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.62; eventData: "audio/interface/Thunder" } }
        }
    }
}
