import QtQuick
import "../../Cinematic"
import "../../Controls"

Creative {
    component Card: Hover { source: "sprites/events/CardBack.svg" }

    zenith: "#1f7a6e"
    horizon: "#a8f0b0"
    land: ({main: "#3fa888", light: "#8fe8b8", dark: "#2a7a6a", accent: "#58c098"})

    Rays { x: 360; y: 190; size: 900; opacity: 0.5 }
    Card { x: 105; y: 220; scale: 0.95; rotation: -24; colors: Theme.blue }
    Card { x: 215; y: 160; scale: 1.05; rotation: -12; colors: Theme.red; seconds: 3 }
    Card { x: 505; y: 160; scale: 1.05; rotation: 12; colors: Theme.purple; seconds: 2.8 }
    Card { x: 615; y: 220; scale: 0.95; rotation: 24; colors: Theme.yellow; seconds: 2 }
    Extra { character: "LightSorcerer"; x: 360; y: 312; scale: 1.65 }
}
