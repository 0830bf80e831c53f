import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendlyChallengeCreativeUiView {
    id: card

    property bool isChosen: false

    gameModeImage: emblem.picture
    titleText: title
    descriptionText: description
    winRatioText: score.label
    infoButton: info
    confirmButton: choose

    width: 576
    height: 250

    Pressable {
        id: choose
        anchors.fill: parent

        Plate { anchors.fill: parent; colors: card.isChosen ? Theme.green : Theme.plate }
        ChallengeEmblem { id: emblem; x: Theme.gap; y: 34; size: 170 }
        Column {
            x: emblem.x + emblem.width + 22
            y: Theme.gap
            width: card.width - x - Theme.gap
            spacing: 5

            Label {
                id: title; width: info.x - parent.x; height: 52; size: Theme.fontLarge; color: Theme.gold
                alignment: Qt.AlignVCenter
            }
            Paragraph { id: description; height: 88; size: Theme.fontSmall }
            Tag { id: score; width: parent.width; colors: Theme.well; label.size: Theme.fontSmall }
        }
        Icon {
            active: card.isChosen; x: 10; y: card.height - height - 14; size: 60
            source: "sprites/symbols/Chosen.svg"
        }
    }
    Pressable {
        id: info; x: card.width - width - Theme.gapSmall; y: Theme.gapSmall; width: 64; height: 64
        Icon { anchors.centerIn: parent; size: 52; source: "sprites/symbols/Info.svg" }
    }
}
