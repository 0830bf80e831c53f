import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    id: creative

    readonly property var needles: ({main: "#1f6a5e", light: "#3f9a7c", dark: "#174a4e"})

    zenith: "#141c58"
    horizon: "#4a7fc4"
    land: ({main: "#3f8a78", light: "#78c4a0", dark: "#2a5e5e", accent: "#27508c"})

    Thing {
        at: "360,210"; scale: 1.9; source: "sprites/events/Moon.svg"
        colors: ({main: "#c4b0f0", light: "#fff6d8", dark: "#c4b0f0"})
    }
    Thing { at: "60,270"; scale: 1.15; source: "sprites/scenery/Pine.svg"; colors: creative.needles }
    Thing { at: "660,266"; scale: 1.25; source: "sprites/scenery/Pine.svg"; colors: creative.needles }
    Extra { character: "Wolf"; x: 200; y: 292; scale: 1.3 }
    Extra { character: "Wolf"; x: 525; y: 292; scale: 1.3; isMirrored: true }
    Extra { character: "Wolf"; x: 360; y: 316; scale: 1.8 }
}
