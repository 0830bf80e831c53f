pragma ComponentBehavior: Bound

import QtQuick

// A few words on an arch that is as wide as this item. The ends of the arch are lower than its middle, by ten times
// `curveScale`. Each letter is an item, so do not use tags or long texts.
Item {
    id: arch

    property alias key: whole.key
    property alias text: whole.text
    property alias size: whole.size
    property alias color: whole.color
    property real curveScale: 1

    readonly property real rise: curveScale * 10

    height: letters.height

    Label { id: whole; opacity: 0; width: arch.width } // Invisible. The letters take their text and look from here.
    Row {
        id: letters
        x: (arch.width - width) / 2
        scale: Math.min(1, arch.width / Math.max(1, width))

        Repeater {
            model: Array.from(whole.text)

            Label {
                required property string modelData
                // the letter's position along the arch, from 0 to 1
                readonly property real along: (letters.x + x + width / 2) / Math.max(arch.width, 1)

                y: arch.rise * (1 - 4 * along * (1 - along)) // The arch is a parabola.
                width: modelData.trim() === "" ? size / 4 : implicitWidth
                rotation: Math.atan(arch.rise * 4 * (2 * along - 1) / Math.max(arch.width, 1)) * 180 / Math.PI
                text: modelData.trim()
                size: whole.size
                color: whole.color
            }
        }
    }
}
