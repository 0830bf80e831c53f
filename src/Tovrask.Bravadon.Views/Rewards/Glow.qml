import Host.Qt
import QtQuick
import "../Controls"

// Soft light. Its centre is the origin of the parent item, unless x and y are set.
ImageComponent {
    property real size: 400
    property color light: Theme.gold

    x: -size / 2
    y: -size / 2
    width: size
    height: size
    maxPixels: 192
    source: "sprites/rewards/Glow.svg"
    colors: Theme.toneOf(light)
}
