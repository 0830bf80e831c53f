import Host.Qt
import QtQuick

// A piece of scenery whose foot stands at `at`.
ImageComponent {
    required property string name
    required property point at

    x: at.x - width / 2
    y: at.y - height
    transformOrigin: Item.Bottom
    source: "sprites/scenery/" + name + ".svg"
}
