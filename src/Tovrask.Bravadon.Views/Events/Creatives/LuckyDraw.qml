import QtQuick
import "../../Cinematic"
import "../../Controls"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#1f7a6e"
    horizon: "#a8f0b0"
    land: ({main: "#3fa888", light: "#8fe8b8", dark: "#2a7a6a", accent: "#58c098"})

    Rays { x: 360; y: 190; size: 900; opacity: 0.5 }
    Hover { x: 105; y: 220; scale: 0.95; source: "sprites/events/CardBack.svg"; colors: Theme.blue; rotation: -24 }
    Hover {
        x: 215; y: 160; scale: 1.05; source: "sprites/events/CardBack.svg"; colors: Theme.red; rotation: -12
        seconds: 3
    }
    Hover {
        x: 505; y: 160; scale: 1.05; source: "sprites/events/CardBack.svg"; colors: Theme.purple; rotation: 12
        seconds: 2.8
    }
    Hover {
        x: 615; y: 220; scale: 0.95; source: "sprites/events/CardBack.svg"; colors: Theme.yellow; rotation: 24
        seconds: 2
    }
    Extra { character: "LightSorcerer"; x: 360; y: 312; scale: 1.65 }
}
