import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NavigationBarUiView {
    navigationTabUiView: NavigationTab { look: Button.Blue }
    navigationSubTabUiView: NavigationTab { look: Button.Purple }
    subBarPrefab: SceneObject { width: 560; height: 64; Well { anchors.fill: parent } }
    tabHolder: tabs
    subBarHolder: subBars

    anchors.fill: parent
    z: 1

    SafeColumn {
        SceneObject {
            id: tabs; x: Theme.gapSmall; y: 80; width: Theme.columnWidth - 2 * x; height: Theme.tabsBottom - y
            Well { anchors.fill: parent }
        }
        Column { id: subBars; x: (Theme.columnWidth - width) / 2; y: tabs.y + tabs.height + spacing; spacing: 4 }
    }
}
