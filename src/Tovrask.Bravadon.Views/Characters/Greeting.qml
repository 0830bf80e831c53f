import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A ring of light spreads below a champion that lands on the board. The rarer it is, the more stars fly.
ChampionSpawnEffectView {
    id: greeting

    readonly property var looks: ({
        CommonRarity: {main: "#8a93a8", light: "#dfe6f2", stars: 0},
        RareRarity: {main: "#3f8fd0", light: "#9ad0f7", stars: 6},
        LegendaryRarity: {main: "#e0962e", light: "#ffd98a", stars: 12},
        MythicRarity: {main: "#b03fc4", light: "#f0a8ff", stars: 18}
    })
    readonly property var look: looks[effectRarity] ?? looks.CommonRarity

    effectDirector: spread

    Director {
        id: spread
        asset: Timeline {
            ActiveTrack { target: ring; afterwards: ActiveTrack.Inactive; Clip { start: 0.14; duration: 0.5 } }
            // The ring spreads fast at first, and slower towards the end.
            PropertyTrack { target: ring; property: "scale"; keys: [[0.14, 0.2, 7], [0.64, 1.5, 0]] }
            PropertyTrack { target: ring; property: "opacity"; keys: [0.14, 1, 0.4, 0.9, 0.64, 0] }
            ControlTrack { target: stars; ControlClip { start: 0.14; duration: 0.6 } }
        }
    }
    ImageComponent {
        id: ring; anchors.centerIn: parent; z: -1; active: false; source: "sprites/effects/Ring.svg"
        colors: greeting.look
    }
    Particles {
        id: stars
        y: -10
        sources: ["sprites/effects/Spark.svg"]
        startColor: greeting.look.light
        endColor: greeting.look.main
        burst: greeting.look.stars
        area: Qt.size(90, 20)
        direction: -90
        spread: 80
        speed: 260
        drag: 0.9
        lifetime: 0.6
        size: 17
        sizes: [0, 0.3, 0.2, 1, 1, 0]
    }
}
