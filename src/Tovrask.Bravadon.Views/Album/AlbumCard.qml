import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Contains a card of 108 x 124 and shows it a little larger.
AlbumCardUiView {
    default property alias card: picture.data

    button: area
    nameText: name
    lock: padlock
    chosenMark: mark
    width: 154
    height: 208

    data: Pressable { // needs `data`, because the default property puts items into `picture`
        id: area
        anchors.fill: parent

        Item { id: picture; x: 9; y: 4; scale: 1.25; transformOrigin: Item.TopLeft }
        Icon { id: padlock; x: (parent.width - width) / 2; y: 106; size: 48; source: "sprites/symbols/Lock.svg" }
        Icon { id: mark; x: 100; y: -4; size: 48; source: "sprites/symbols/Chosen.svg" }
        Paragraph {
            id: name
            x: -1; y: 160; width: 156; height: 52 // A long name needs a little more than the card's width.
            size: Theme.fontSmall - 3; lineSpacing: 0.85; alignment: Qt.AlignHCenter
            color: padlock.active ? Theme.faint : Theme.white
        }
    }
}
