import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattlePassMilestoneIconUiView {
    id: shield

    property real size: 72
    property alias colors: face.colors

    milestoneNumberText: number
    infinitySymbol: infinity

    width: size
    height: size

    Icon { id: face; size: shield.size; source: "sprites/battlePass/Shield.svg"; colors: Theme.blue }
    Label {
        id: number
        x: shield.size * 0.14; width: shield.size - 2 * x; height: shield.size * 0.9
        size: shield.size * 0.44; alignment: Qt.AlignCenter
    }
    Icon {
        id: infinity
        active: false
        x: (shield.size - size) / 2; y: shield.size * 0.12; size: shield.size * 0.66
        source: "sprites/battlePass/Infinity.svg"
    }
}
