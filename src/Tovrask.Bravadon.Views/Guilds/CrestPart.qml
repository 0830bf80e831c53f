import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCrestSelectionUiView {
    id: entry

    button: tap
    crest: part
    checkMark: mark
    width: 120
    height: 120

    Pressable {
        id: tap
        x: 3
        width: entry.width - 2 * x
        height: entry.height

        Plate { anchors.fill: parent; colors: mark.active ? Theme.yellow : Theme.plate }
        // The crest has only one part. So an icon can be almost as large as the crest.
        GuildCrest { id: part; x: (tap.width - size) / 2; y: 16; size: 80; iconScale: 0.96 }
        Icon {
            id: mark; x: tap.width - size + 2; y: tap.height - size - 2; size: 42
            source: "sprites/symbols/Chosen.svg"
        }
    }
}
