import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// "Round 3", below a tournament's title.
BattleNumberUiView {
    battleNumberText: number
    width: 200
    height: 52

    ImageComponent { anchors.fill: parent; border: 20; source: "sprites/battle/Badge.svg" }
    TextComponent {
        id: number
        anchors.fill: parent
        alignment: Qt.AlignCenter
        shrinks: true
        font.pixelSize: 30
        font.bold: true
    }
}
