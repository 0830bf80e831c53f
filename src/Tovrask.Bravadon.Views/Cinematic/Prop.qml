import Host.Qt
import QtQuick

// A piece of scenery. `at` is the middle of its bottom edge.
ImageComponent {
    required property string name
    required property point at

    x: at.x - width / 2
    y: at.y - height
    transformOrigin: Item.Bottom
    source: "sprites/scenery/" + name + ".svg"
}
