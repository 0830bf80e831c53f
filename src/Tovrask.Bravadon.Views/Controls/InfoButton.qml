import QtQuick

Pressable {
    width: 68
    height: 68

    Icon { anchors.centerIn: parent; source: "sprites/symbols/Info.svg" }
}
