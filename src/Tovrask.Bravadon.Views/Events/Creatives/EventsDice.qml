import QtQuick
import "../../Cinematic"
import "../../Controls"

Creative {
    zenith: "#5a2fb0"
    horizon: "#ff8ad0"
    land: ({main: "#8a68c4", light: "#c0a4ff", dark: "#5335a8", accent: "#a84fb8"})

    Rays { x: 360; y: 190; size: 900; opacity: 0.5 }
    Extra { character: "MagmaDrake"; x: 360; y: 316; scale: 1.2 }
    Hover { x: 135; y: 200; scale: 1.3; source: "sprites/events/Die.svg"; colors: Theme.red }
    Hover { x: 590; y: 190; scale: 1.15; source: "sprites/events/Die.svg"; colors: Theme.blue; seconds: 3 }
}
