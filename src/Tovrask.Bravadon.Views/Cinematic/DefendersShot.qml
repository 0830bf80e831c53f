import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import "../Controls"

Shot {
    skyTop: "#35227c"
    skyLow: "#ffb46a"
    ground: "#8a62b0"
    horizon: 780
    sky: Rays { x: 360; y: 660; size: 1900; opacity: 0.7; secondsPerTurn: 50 }

    component Stonework: Prop { tint: "#b8a0d8" }

    // The walls overlap by 2 units, so that no gap is visible between them.
    Stonework { name: "Wall"; at: Qt.point(120, 790); scale: 1.6 }
    Stonework { name: "Wall"; at: Qt.point(598, 790); scale: 1.6 }
    Stonework { name: "Tower"; at: Qt.point(-10, 800); scale: 1.9 }
    Stonework { name: "Tower"; at: Qt.point(730, 800); scale: 1.9 }
    Prop { name: "Banner"; at: Qt.point(250, 810); scale: 2.1; colors: Theme.blue }
    Prop { name: "Banner"; at: Qt.point(470, 810); scale: 2.1; colors: Theme.blue }
    Extra { id: ranger; y: 930; scale: 2.2; character: "EmpireRanger" }
    Extra { id: blade; y: 930; scale: 2.2; character: "EmpireBlademaster"; isMirrored: true }
    Extra { id: knight; x: 360; scale: 2.7; character: "EmpireKnight" }
    ImageComponent { id: logo; x: 360 - width / 2; y: 90; width: 600; height: 262; source: "sprites/startup/Logo.svg" }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ranger; property: "x"; keys: [0.3, -400, 0.6, 160, 0.7, 140] }
            PropertyTrack { target: blade; property: "x"; keys: [0.45, 1100, 0.75, 560, 0.85, 580] }
            PropertyTrack { target: knight; property: "y"; keys: [0.7, 1900, 0.98, 1000, 1.1, 1020] }
            PropertyTrack { target: logo; property: "scale"; keys: [1.3, 0, 1.55, 1.1, 1.7, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.5; eventData: "audio/interface/Intro" } }
        }
    }
}
