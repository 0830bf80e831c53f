import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

Well {
    readonly property alias list: list

    CountryScrollerUiView {
        id: list

        countryCellUiView: CountryCell {}
        separatorCellUiView: SceneObject { Divider { y: 8 } }
        cellSize: 84
        separatorSize: 22

        anchors { fill: parent; margins: Theme.gapSmall }
        orientation: Qt.Vertical
        spacing: Theme.gapTiny
    }
}
