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
    Thing { at: "72,292"; scale: 0.95; source: "sprites/scenery/Banner.svg"; colors: Theme.red }
    Thing { at: "650,292"; scale: 0.95; source: "sprites/scenery/Banner.svg"; colors: Theme.red }
    Extra { character: "ForestAssassin"; x: 170; y: 286; scale: 1.2 }
    Extra { character: "IceRanger"; x: 550; y: 286; scale: 1.2; isMirrored: true }
    Extra { character: "EmpireKnight"; x: 285; y: 308; scale: 1.5 }
    Extra { character: "EmpireBlademaster"; x: 435; y: 312; scale: 1.5; isMirrored: true }
}
