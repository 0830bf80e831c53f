import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

// What the cards of champions and heroes share: a name above a picture, the level, and the cards that the player has.
Item {
    id: card

    property color color // of the ribbon and behind the picture
    default property alias picture: picture.data
    readonly property alias name: ribbon.label
    readonly property alias rarity: rarity
    readonly property alias level: level
    readonly property alias progress: progress

    width: 620

    Panel { anchors.fill: parent }
    Rectangle {
        x: 24
        y: 24
        width: card.width - 48
        height: 450
        radius: 24
        border { width: 5; color: Theme.ink }
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(card.color, 1.25) }
            GradientStop { position: 1; color: Qt.darker(card.color, 1.5) }
        }
    }
    Rays { x: card.width / 2; y: 250; size: 440; secondsPerTurn: 40 }
    ImageComponent { x: 190; y: 366; width: 240; height: 50; source: "sprites/shared/Shadow.svg" }
    Item { id: picture }

    LevelBadge { id: level; x: 34; y: 364; width: 96; height: 96 }
    Ribbon { id: ribbon; x: (card.width - width) / 2; y: -62; colors: Theme.toneOf(card.color) }
    Label {
        id: rarity
        x: 300
        y: 88
        width: 280
        alignment: Qt.AlignRight
    }

    CharacterProgressBarUiView {
        id: progress
        characterCurrentProgressBar: fill
        cardDuplicatesToUpgrade: cards
        maxCharacterLevelText: highest
        progressBarFillingSprite: "sprites/cards/Progress.svg"
        progressBarFullSprite: "sprites/cards/ProgressFull.svg"
        x: 144
        y: 422
        width: 420
        height: 36

        ImageComponent { width: 420; height: 36; border: 18; source: "sprites/battle/TeamBar.svg" }
        ImageComponent { id: fill; x: 5; y: 5; width: 410; height: 26 }
        Label {
            id: cards
            anchors.centerIn: parent
            size: Theme.fontSmall
        }
        Label { id: highest; active: false; anchors.centerIn: parent; key: "champion_details.max_level"; size: Theme.fontSmall }
    }
}
