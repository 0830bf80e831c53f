import QtQuick
import "../../Cinematic"
import "../../Controls"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#e8584a"
    horizon: "#ffd27a"
    land: ({main: "#7ec850", light: "#c4f08a", dark: "#4a9a48", accent: "#d8885a"})
    drifting: ["sprites/scenery/Ember.svg"]

    Rays { x: 360; y: 200; size: 900; opacity: 0.6 }
    Thing { at: "80,300"; scale: 0.8; source: "sprites/events/Sword.svg"; rotation: -14 }
    Thing { at: "645,296"; scale: 0.85; source: "sprites/events/Sword.svg"; rotation: 12 }
    Extra { character: "DesertBlademaster"; x: 215; y: 290; scale: 1.25 }
    Extra { character: "ForestBlademaster"; x: 510; y: 290; scale: 1.25; isMirrored: true }
    Extra { character: "EmpireBlademaster"; x: 360; y: 312; scale: 1.65 }
}
