import QtQuick

Island {
    id: island

    readonly property var rock: ({main: "#5a3f8c", light: "#8a68c4", dark: "#3c2866", accent: "#ff7ad8"})

    colors: ({main: "#7a56b8", light: "#ffd24a", dark: "#4c3290", accent: "#43305e"})

    Thing { at: "-52,-30"; source: "sprites/scenery/Spike.svg"; colors: island.rock }
    Thing { at: "56,-30"; scale: 1.1; source: "sprites/scenery/Spike.svg"; colors: island.rock; isMirrored: true }
    Thing { at: "-112,6"; scale: 0.66; source: "sprites/scenery/Spike.svg"; colors: island.rock }
    Thing { at: "116,8"; scale: 0.6; source: "sprites/scenery/Spike.svg"; colors: island.rock; isMirrored: true }
    Thing { at: "-94,40"; scale: 0.5; source: "sprites/chests/Gold.svg" }
    Thing { at: "96,44"; scale: 0.7; source: "sprites/scenery/Torch.svg" }
    Drift { sources: ["sprites/scenery/Ember.svg"]; rate: 6; speed: 50 }
}
