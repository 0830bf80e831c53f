import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

RankedLeaderboardCellUiView {
    id: cell

    property bool hasPlace: true // if false, the row shows neither a number nor a medal
    readonly property var medals: ["sprites/standings/1.svg", "sprites/standings/2.svg", "sprites/standings/3.svg"]

    button: tap
    userDataContainer: player
    avatar: portrait
    positionText: number
    playerNameText: name
    guildNameText: guild
    trophiesText: trophies
    width: Theme.pageWidth
    height: 100

    Icon {
        id: medal; active: cell.hasPlace && cell.place >= 1 && cell.place <= cell.medals.length; x: 4; y: 14
        size: 68; source: cell.medals[cell.place - 1] ?? ""
    }
    Label {
        id: number; active: cell.hasPlace && !medal.active; width: 76; height: 92; size: Theme.fontLarge
        alignment: Qt.AlignCenter
    }
    Plate {
        id: player
        x: 80
        width: cell.width - x
        height: 94
        colors: cell.isLocalUser ? Theme.blue : Theme.plate

        PlayerAvatar { id: portrait; x: 10; y: 6; size: 78 }
        Label { id: name; x: 98; y: guild.text ? 8 : 24; width: score.x - x - 18 }
        Label { id: guild; x: name.x; y: 46; width: name.width; size: Theme.fontSmall; color: Theme.soft }
        Well {
            id: score
            x: player.width - width - Theme.gapSmall
            y: 16
            width: 144
            height: 56

            Icon { x: -8; y: 2; size: 52; source: "sprites/ranks/Trophy.svg" }
            Label { id: trophies; x: 44; width: 90; height: 54; color: Theme.gold; alignment: Qt.AlignCenter }
        }
    }
    ButtonComponent { id: tap; anchors.fill: parent; pressedAudio: "audio/interface/Button" }
}
