import Host.Qt
import QtQuick
import "../Controls"

// A button that opens another screen. Its picture stands out above its tile, and its caption is at the bottom.
//   HomeEntry { icon: "sprites/home/Album.svg"; key: "home.album"; colors: Theme.blue }
Pressable {
    id: entry

    property alias icon: picture.source
    property alias key: caption.key
    property alias colors: tile.colors
    readonly property alias picture: picture
    readonly property alias caption: caption
    readonly property alias badge: badge // hidden at first

    width: 112
    height: 128

    ImageComponent {
        id: tile
        x: 6
        y: 14
        width: entry.width - 2 * x
        height: width
        border: 30
        source: "sprites/shared/Button.svg"
        colors: Theme.purple
    }
    Icon { id: picture; x: (entry.width - size) / 2; y: entry.isPressed ? 6 : 2; size: 92 }
    Label {
        id: caption; x: -6; y: 92; width: entry.width - 2 * x; height: 32; size: Theme.fontSmall
        alignment: Qt.AlignCenter
    }
    Badge { id: badge; active: false; x: entry.width - width + 4; y: 0 }
}
