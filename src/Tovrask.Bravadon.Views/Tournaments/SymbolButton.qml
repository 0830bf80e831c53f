import Host.Qt
import QtQuick
import "../Controls"

// A small button that also reacts to touches outside its picture.
Pressable {
    property alias symbol: image.source
    property alias above: image.y // how far the touch area reaches above the picture

    width: 72
    height: above + 64

    ImageComponent { id: image; x: 8; y: 8; width: 56; height: 56 }
}
