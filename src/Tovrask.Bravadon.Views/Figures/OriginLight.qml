import QtQuick

// The colours of an origin's magic, for drawings whose colours can be set.
QtObject {
    required property string character // "LavaKnight"

    readonly property var colors: {
        for (const origin in lights)
            if (character.startsWith(origin))
                return lights[origin];
        return lights.Empire; // for minions and bosses
    }
    readonly property var lights: ({
        Empire: {main: "#ffd24a", light: "#fff6c8"},
        Undead: {main: "#8fe03a", light: "#e2ffb8"},
        Forest: {main: "#5fd455", light: "#dcffb0"},
        Light: {main: "#ffe98a", light: "#ffffff"},
        Lava: {main: "#ff7a2e", light: "#ffe27a"},
        Ice: {main: "#6fd0ff", light: "#eafaff"},
        Shadow: {main: "#c070ff", light: "#ffc8f2"},
        Desert: {main: "#ffb04a", light: "#bff5e6"}
    })
}
