import QtQuick
import Host.Qt

// A drawing that stands at a point.
ImageComponent {
    property point at

    x: at.x - width / 2
    y: at.y - height
    transformOrigin: Item.Bottom
}
