import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendlyChallengeSettingsRowUiView {
    id: row

    property alias icon: symbol.source

    title: caption
    buttonHolder: options
    buttonPrefab: Tab { size: Theme.fontLarge }

    width: parent.width
    height: 144

    Icon { id: symbol; x: Theme.gapSmall; size: 44 }
    Label {
        id: caption; x: symbol.x + symbol.width + Theme.gapSmall; width: row.width - x; height: symbol.height
        alignment: Qt.AlignVCenter
    }
    Well {
        y: 54
        width: row.width
        height: 88

        Row { id: options; x: 4; y: 3; width: parent.width - 2 * x }
    }
}
