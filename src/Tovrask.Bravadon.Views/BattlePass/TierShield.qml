import Host.Qt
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
        id: number; x: shield.size * 0.14; width: shield.size * 0.72; height: shield.size * 0.9
        alignment: Qt.AlignCenter; size: shield.size * 0.44
    }
    Icon {
        id: infinity; active: false; x: shield.size * 0.17; y: shield.size * 0.12; size: shield.size * 0.66
        source: "sprites/battlePass/Infinity.svg"
    }
}
