import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A champion's card. It has the colour of the champion's origin, and its frame has the colour of the rarity.
ChampionCardInstanceUiView {
    id: picture

    property bool isPlaced: false // If true, the card is darker.
    readonly property alias classPicture: championClass
    readonly property alias originPicture: origin
    property alias levelScale: level.scale

    iconChampion: portrait
    iconCardFrame: frame
    iconOrigin: origin
    iconClass: championClass
    newLabel: fresh
    upgradeIcon: upgrade
    favoriteIcon: favorite
    characterLevelComponent: level
    staminaUiView: stamina
    progressBarObject: progress
    currentProgressImage: duplicates
    fullProgressBarObject: complete
    progressBarFillingSprite: "sprites/cards/Progress.svg"
    progressBarFullSprite: "sprites/cards/ProgressFull.svg"
    width: 108
    height: 124

    ImageComponent {
        anchors.fill: parent
        source: "sprites/cards/Card.svg"
        colors: ({
            main: Qt.darker(picture.originColor, 1.12),
            light: Qt.lighter(picture.originColor, 1.35),
            dark: Qt.darker(picture.originColor, 1.7)
        })
    }
    ImageComponent { id: portrait; x: (picture.width - width) / 2; y: 6; width: 88; height: 88; keepsShape: true }
    Rectangle {
        visible: picture.isPlaced
        anchors { fill: parent; margins: 3 }
        radius: 18
        color: Qt.alpha(Theme.ink, 0.45)
    }
    ImageComponent { id: frame; anchors.fill: parent }

    ImageComponent { id: championClass; x: -3; y: -3; width: 34; height: 34; keepsShape: true }
    ImageComponent { id: origin; x: picture.width - width + 3; y: -3; width: 34; height: 34; keepsShape: true }
    ImageComponent { id: favorite; x: 80; y: 64; width: 24; height: 24; source: "sprites/symbols/Heart.svg" }

    ImageComponent {
        id: progress
        x: 38
        y: 98
        width: 60
        height: 15
        source: "sprites/cards/ProgressFrame.svg"

        ImageComponent { id: duplicates; anchors { fill: parent; margins: 2 } }
        ImageComponent { id: complete; source: "sprites/cards/ProgressFull.svg"; anchors { fill: parent; margins: 2 } }
    }
    ImageComponent { id: upgrade; x: 76; y: 76; width: 30; height: 30; source: "sprites/cards/Upgrade.svg" }
    LevelBadge { id: level; x: 2; y: 84; width: 38; height: 38; backgroundColor: Theme.grey.main }
    ChampionStamina { id: stamina; x: (picture.width - width) / 2; y: 93 }
    NewRibbon { id: fresh; middle: picture.width / 2; y: -15 }
}
