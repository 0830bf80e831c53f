import QtQuick
import "../Controls"

// Shows what players gain from a guild.
Row {
    component Benefit: Item {
        id: benefit

        property alias icon: picture.source
        property alias key: words.key

        width: 200
        height: 160

        Icon { id: picture; x: (benefit.width - size) / 2; size: 84 }
        Paragraph {
            id: words; x: Theme.gapTiny; y: picture.size + Theme.gapTiny; width: benefit.width - 2 * x
            height: benefit.height - y; size: Theme.fontSmall; alignment: Qt.AlignHCenter
        }
    }

    x: (parent.width - width) / 2

    Benefit { icon: "sprites/symbols/Battle.svg"; key: "guild.benefit.battles" }
    Benefit { icon: "sprites/battle/Crown.svg"; key: "guild.benefit.rewards" }
    Benefit { icon: "sprites/symbols/Talk.svg"; key: "guild.benefit.chat" }
}
