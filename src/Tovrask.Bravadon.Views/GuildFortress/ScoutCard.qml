import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"

// A card with a fortress that scouts have found. It turns over when `turn` changes from 0 to 1. Without data, only the
// back of the card is visible.
GuildScoutRevealedCardUiView {
    id: card

    property real turn: 0
    readonly property bool isOpen: turn > 0.5 && title.text !== ""

    nemesisIcon: nemesis
    guildLevel: level.value
    guildWinPercentage: defenses.value
    guildName: title
    guildPoints: crowns.value
    guildCrest: crest
    width: 316
    height: 446
    transform: Scale { origin.x: card.width / 2; xScale: Math.max(0.04, Math.abs(1 - 2 * card.turn)) }

    component Line: Item {
        id: line

        property alias icon: picture.source
        property alias key: words.key
        readonly property alias value: value

        width: parent.width
        height: 44

        Icon { id: picture; size: 42 }
        Label {
            id: words; x: 50; width: 122; height: 42; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignVCenter
        }
        Label {
            id: value; x: words.x + words.width; width: line.width - x; height: 42
            alignment: Qt.AlignRight | Qt.AlignVCenter
        }
    }

    ImageComponent {
        visible: !card.isOpen; anchors.fill: parent; source: "sprites/rewards/CardBack.svg"; colors: Theme.blue
    }
    Item {
        visible: card.isOpen
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: nemesis.active ? Theme.deepened(Theme.red) : Theme.panel }
        GuildCrest { id: crest; x: (card.width - size) / 2; y: 28; size: 150 }
        Label {
            id: title; x: 16; y: 184; width: card.width - 2 * x; height: 56; color: Theme.gold
            alignment: Qt.AlignCenter
        }
        Column {
            x: Theme.margin
            y: 254
            width: card.width - 2 * x
            spacing: 10

            Line { id: level; icon: "sprites/symbols/Tower.svg"; key: "fortress.level" }
            Line { id: crowns; icon: "sprites/battle/Crown.svg"; key: "guild_arena.crowns" }
            Line { id: defenses; icon: "sprites/symbols/Battle.svg"; key: "fortress.win_rate" }
        }
        Tag { id: nemesis; x: (card.width - width) / 2; y: -26; colors: Theme.red; key: "fortress.nemesis" }
    }
}
