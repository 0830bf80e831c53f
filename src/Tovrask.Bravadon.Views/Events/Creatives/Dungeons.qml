import QtQuick
import "../../Cinematic"
import "../../Dungeons/Scenery"

Creative {
    zenith: "#4a34a0"
    horizon: "#ffb08a"
    hasLand: false

    Thing { at: "120,110"; scale: 0.7; source: "sprites/scenery/Cloud.svg" }
    Thing { at: "330,76"; scale: 0.45; source: "sprites/scenery/Cloud.svg" }
    // the sea
    Rectangle {
        y: 190
        width: parent.width
        height: parent.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: "#2a66cc" }
            GradientStop { position: 1; color: "#3fd6dc" }
        }
    }
    ForestIsland { x: 340; y: 186; scale: 0.36 }
    DragonIsland { x: 535; y: 222; scale: 0.68 }
    Boat {
        x: 165
        y: 300
        scale: 0.8

        Extra { character: "EmpireHero" }
    }
}
