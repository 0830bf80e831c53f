import Host.Qt
import QtQuick
import "../Armies"
import "../Controls"

// The common parts of champion and hero cards: a name above a picture, the level, and the cards that the player has.
Item {
    id: card

    property color color // for the ribbon and the background of the picture
    property color rarityColor: Theme.grey.main
    property bool isLocked: false
    property real flash: 0 // strength of the flash during an upgrade
    property real shaking: 0 // rotation of the progress bar, which shakes if cards are missing
    default property alias picture: picture.data
    readonly property alias name: ribbon.label
    readonly property alias rarity: rarity.label
    readonly property alias level: level
    readonly property alias progress: progress

    width: 620

    Panel { anchors.fill: parent }
    Rectangle {
        id: scene
        x: 24
        y: 24
        width: card.width - 2 * x
        height: 450
        radius: 24
        border { width: 5; color: Theme.ink }
        gradient: Gradient {
            GradientStop { position: 0; color: card.isLocked ? Theme.grey.main : Qt.lighter(card.color, 1.25) }
            GradientStop { position: 1; color: card.isLocked ? Theme.well.main : Qt.darker(card.color, 1.5) }
        }

        Rectangle {
            anchors { fill: parent; margins: scene.border.width }
            radius: scene.radius - scene.border.width
            color: Theme.clear
            border { width: 6; color: card.rarityColor }
        }
    }
    Rays { x: card.width / 2; y: 250; size: 440; secondsPerTurn: 40; tint: card.isLocked ? Theme.faint : Theme.gold }
    ImageComponent {
        x: (card.width - width) / 2; y: 366; width: 240; height: 50; source: "sprites/shared/Shadow.svg"
    }
    Item { id: picture }
    Icon { active: card.isLocked; x: card.width - width - 40; y: 340; size: 110; source: "sprites/symbols/Lock.svg" }
    Rectangle {
        anchors.fill: scene; visible: card.flash > 0; radius: scene.radius; color: Theme.glow; opacity: card.flash
    }
    CharacterProgressBar {
        id: progress; x: level.x + level.width + 10; y: 414; rotation: progress.isFull ? 0 : card.shaking
    }
    LevelBadge { id: level; x: 38; y: 364; width: 96; height: 96 }
    Ribbon { id: ribbon; x: (card.width - width) / 2; y: -62; colors: Theme.toneOf(card.color) }
    Tag {
        id: rarity; active: label.text !== ""; x: card.width - width - 42; y: 84; width: 170; height: 46
        colors: Theme.toneOf(card.rarityColor); label.size: Theme.fontSmall
    }
}
