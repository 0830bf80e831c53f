import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A house of the guild's village, with its name on a sign.
Pressable {
    id: building

    property alias source: picture.source
    property alias key: sign.key
    property alias colors: sign.colors
    readonly property alias picture: picture
    readonly property alias sign: sign

    width: picture.width
    height: picture.height + 20

    ImageComponent { id: picture }
    Tag {
        id: sign; x: (building.width - width) / 2; y: building.height - height; width: 190; height: 50
        colors: Theme.deepened(Theme.wood); label.size: Theme.fontSmall
    }
}
