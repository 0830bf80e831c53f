import Host.Qt
import QtQuick
import "../Controls"

// A small button beside the board.
Pressable {
    property alias symbol: image.source

    width: 56
    height: 56

    ImageComponent { id: image; anchors.fill: parent }
}
