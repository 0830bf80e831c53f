import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildCrestPartsUiView {
    scroller: list
    entryPrefab: Component { CrestPart {} }
    crestSize: list.height
    width: parent.width
    height: 120 + 2 * Theme.gapSmall // Each part is 120 wide and high.

    Well { anchors.fill: parent }
    ScrollList { id: list; orientation: Qt.Horizontal; anchors { fill: parent; margins: Theme.gapSmall } }
}
