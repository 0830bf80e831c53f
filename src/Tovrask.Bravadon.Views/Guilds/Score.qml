import QtQuick
import "../Controls"

// The points of a guild or a player, with a picture at the left end: Score { id: score; width: 134 }
Well {
    id: score

    property alias icon: picture.source
    readonly property alias label: label

    width: 144
    height: 56

    Icon { id: picture; x: -10; y: 2; size: 52; source: "sprites/battle/Crown.svg" }
    Label {
        id: label; x: picture.x + picture.size; width: score.width - x - 8; height: score.height - 2
        color: Theme.gold; alignment: Qt.AlignCenter
    }
}
