import Host.Qt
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
        width: entry.width - 6
        height: entry.height

        Plate { anchors.fill: parent; colors: mark.active ? Theme.yellow : Theme.plate }
        GuildCrest { id: part; x: 17; y: 16; size: 80; iconScale: 0.96 }
        Icon { id: mark; x: 74; y: 76; size: 42; source: "sprites/symbols/Chosen.svg" }
    }
}
