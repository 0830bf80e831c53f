import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"

// What the cards of champions and heroes share: a name above a picture, the level, and the cards that the player has.
Item {
    id: card

    property color color // of the ribbon and behind the picture
    default property alias picture: picture.data
    readonly property alias name: name
    readonly property alias rarity: rarity
    readonly property alias level: level
    readonly property alias progress: progress

    width: 620

    ImageComponent {
        anchors.fill: parent
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})
    }
    Rectangle {
        x: 24
        y: 24
        width: card.width - 48
        height: 450
        radius: 34
        border { width: 5; color: "#33164f" }
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(card.color, 1.25) }
            GradientStop { position: 1; color: Qt.darker(card.color, 1.5) }
        }
    }
    ImageComponent { x: 190; y: 366; width: 240; height: 50; source: "sprites/shared/Shadow.svg" }
    Item { id: picture }

    LevelBadge { id: level; x: 34; y: 364; width: 96; height: 96; font.pixelSize: 48; outlineWidth: 4 }
    ImageComponent {
        x: -10
        y: -64
        width: card.width + 20
        height: 150
        source: "sprites/shared/Ribbon.svg"
        colors: ({main: card.color, light: Qt.lighter(card.color, 1.3), dark: Qt.darker(card.color, 1.4)})

        TextComponent {
            id: name
            x: 100
            y: 26
            width: parent.width - 200
            alignment: Qt.AlignHCenter
            shrinks: true
            font.pixelSize: 46
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 5
        }
    }
    TextComponent {
        id: rarity
        x: 300
        y: 88
        width: 280
        alignment: Qt.AlignRight
        font.pixelSize: 26
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 3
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

        ImageComponent { width: 420; height: 36; border: 8; source: "sprites/cards/ProgressFrame.svg" }
        ImageComponent { id: fill; x: 5; y: 5; width: 410; height: 26 }
        TextComponent {
            id: cards
            anchors.centerIn: parent
            font.pixelSize: 24
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 3
        }
        LocalizedText { id: highest; active: false; anchors.centerIn: parent; key: "champion_details.max_level"; font.pixelSize: 24 }
    }
}
