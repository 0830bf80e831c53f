import QtQuick
import Host.Qt

// A picture that stands at the point `at`. The middle of the picture's lower edge is at this point.
ImageComponent {
    property point at

    x: at.x - width / 2
    y: at.y - height
    transformOrigin: Item.Bottom
}
