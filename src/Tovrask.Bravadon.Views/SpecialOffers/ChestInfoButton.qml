import QtQuick
import "../Controls"

Pressable {
    width: 72
    height: 72

    Icon { anchors.centerIn: parent; size: 54; source: "sprites/symbols/Info.svg" }
}
