import Host.Qt
import QtQuick
import "../Controls"

// The land of the guilds: sky, hills and a meadow that begins at `horizon`. Blocks touches on everything below.
Item {
    id: valley

    property real horizon: 480

    anchors.fill: parent

    Rectangle {
        width: valley.width
        height: valley.horizon + 40
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.blue.dark }
            GradientStop { position: 0.55; color: Theme.blue.main }
            GradientStop { position: 1; color: Theme.blue.light }
        }
    }
    Item {
        id: clouds
        y: valley.horizon - 300

        ImageComponent { x: 10; y: 50; source: "sprites/guilds/Cloud.svg" }
        ImageComponent { x: valley.width - 300; scale: 0.7; source: "sprites/guilds/Cloud.svg" }
    }
    Rectangle {
        y: valley.horizon
        width: valley.width
        height: valley.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.tint(Theme.green.main, Qt.alpha(Theme.green.light, 0.55)) }
            GradientStop { position: 0.6; color: Theme.green.main }
            GradientStop { position: 1; color: Theme.green.dark }
        }
    }
    ImageComponent { x: (valley.width - width) / 2; y: valley.horizon - 200; source: "sprites/guilds/Hills.svg" }
    ImageComponent { anchors.fill: parent; maxPixels: 256; opacity: 0.6; source: "sprites/shared/Vignette.svg" }
    PointerArea { anchors.fill: parent }
    Ornament {
        asset: Timeline { PropertyTrack { target: clouds; property: "x"; keys: [0, -30, 14, 50, 28, -30] } }
    }
}
