import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattleIconListUiView {
    iconPrefab: Icon { size: 44 }
    iconHolder: row
    counter: rest
    width: 6 * 48
    height: 44

    Row { id: row; spacing: 4 }
    Label { id: rest; active: false; x: row.width + Theme.gapTiny; width: 48; height: parent.height; alignment: Qt.AlignVCenter }
}
