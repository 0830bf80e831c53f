import Host.Qt
import QtQuick
import "../Controls"

// A house of the guild's village, with its name on a sign.
Pressable {
    id: building

    property alias source: picture.source
    property alias key: sign.key
    property alias colors: sign.colors // of the sign
    readonly property alias picture: picture
    readonly property alias sign: sign

    width: picture.width
    height: picture.height + 20 // The sign reaches below the picture.

    ImageComponent { id: picture }
    Tag {
        id: sign; x: (building.width - width) / 2; y: building.height - height; width: 190; height: 50
        colors: Theme.deepened(Theme.wood); label.size: Theme.fontSmall
    }
}
