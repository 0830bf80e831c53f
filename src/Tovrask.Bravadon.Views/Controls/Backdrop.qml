pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick

// Fills the screen behind a page, and blocks touches on everything below.
Rectangle {
    id: backdrop

    property var colors: Theme.backdrop
    readonly property int tile: 320
    readonly property int columns: Math.ceil(width / tile)

    anchors.fill: parent
    gradient: Gradient {
        GradientStop { position: 0; color: backdrop.colors.light }
        GradientStop { position: 0.5; color: backdrop.colors.main }
        GradientStop { position: 1; color: backdrop.colors.dark }
    }

    Repeater {
        model: backdrop.columns * Math.ceil(backdrop.height / backdrop.tile)

        ImageComponent {
            required property int index

            x: backdrop.width / 2 + (index % backdrop.columns - backdrop.columns / 2) * backdrop.tile
            y: Math.floor(index / backdrop.columns) * backdrop.tile
            opacity: 0.05
            source: "sprites/shared/Pattern.svg"
        }
    }
    Rays { x: backdrop.width / 2; y: 110; size: 1900; opacity: 0.4; tint: Theme.rays; turns: false }
    ImageComponent { anchors.fill: parent; maxPixels: 256; source: "sprites/shared/Vignette.svg" }
    PointerArea { anchors.fill: parent }
}
