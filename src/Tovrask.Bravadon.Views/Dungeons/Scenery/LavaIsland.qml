import QtQuick

Island {
    id: island

    readonly property var rock: ({main: "#6d5a74", light: "#8d7690", dark: "#4c3b58", accent: "#ff9a3a"})

    colors: ({main: "#9a6a70", light: "#ff9a5a", dark: "#e8583c", accent: "#55405e"})

    Thing { at: "0,-12"; scale: 0.85; source: "sprites/dungeon/Volcano.svg" }
    Thing { at: "-100,10"; scale: 0.55; source: "sprites/scenery/Spike.svg"; colors: island.rock }
    Thing { at: "104,16"; scale: 0.48; source: "sprites/scenery/Spike.svg"; colors: island.rock; isMirrored: true }
    Drift {
        sources: ["sprites/scenery/Ember.svg"]
        y: -140
        area: Qt.size(30, 6)
        spread: 60
        speed: 70
        lifetime: 1.4
        rate: 7
    }
}
