import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A number of a character, and what the next level adds to it.
Item {
    property alias key: title.key
    readonly property alias value: value
    readonly property alias growth: growth

    width: 278
    height: 58

    Rectangle { anchors.fill: parent; radius: 18; color: "#3b2675" }
    LocalizedText { id: title; x: 16; y: 6; width: 200; shrinks: true; font.pixelSize: 18; color: "#c9b8f5" }
    TextComponent { id: value; x: 16; y: 25; font.pixelSize: 26; font.weight: Font.Black }
    TextComponent {
        id: growth
        x: 120
        y: 25
        width: 142
        alignment: Qt.AlignRight
        font.pixelSize: 26
        font.weight: Font.Black
        color: "#8df06a"
    }
}
