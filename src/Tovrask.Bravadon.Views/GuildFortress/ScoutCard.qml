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
    guildLevel: level
    guildWinPercentage: defended
    guildName: title
    guildPoints: crowns
    guildCrest: crest
    width: 316
    height: 446
    transform: Scale { origin.x: card.width / 2; xScale: Math.max(0.04, Math.abs(1 - 2 * card.turn)) }

    component Line: Item {
        property alias icon: picture.source
        property alias words: words.key
        readonly property alias value: value

        width: 268
        height: 44

        Icon { id: picture; size: 42 }
        Label {
            id: words; x: 50; width: 122; height: 42; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignVCenter
        }
        Label { id: value; x: 172; width: 96; height: 42; alignment: Qt.AlignRight | Qt.AlignVCenter }
    }

    ImageComponent {
        visible: !card.isOpen; anchors.fill: parent; source: "sprites/rewards/CardBack.svg"; colors: Theme.blue
    }
    Item {
        visible: card.isOpen
        anchors.fill: parent

        Panel { anchors.fill: parent; colors: nemesis.active ? Theme.deepened(Theme.red) : Theme.panel }
        GuildCrest { id: crest; x: 83; y: 28; size: 150 }
        Label { id: title; x: 16; y: 184; width: 284; height: 56; color: Theme.gold; alignment: Qt.AlignCenter }
        Column {
            x: 24
            y: 254
            spacing: 10

            Line { id: levelLine; icon: "sprites/symbols/Tower.svg"; words: "fortress.level" }
            Line { id: crownLine; icon: "sprites/battle/Crown.svg"; words: "guild_arena.crowns" }
            Line { id: defenseLine; icon: "sprites/symbols/Battle.svg"; words: "fortress.win_rate" }
        }
        SceneObject {
            id: nemesis
            x: (card.width - 200) / 2
            y: -26

            Tag { width: 200; colors: Theme.red; key: "fortress.nemesis" }
        }
    }
    readonly property alias level: levelLine.value
    readonly property alias crowns: crownLine.value
    readonly property alias defended: defenseLine.value
}
