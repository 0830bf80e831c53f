import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A tab in a row of the NavigationBar. The row sets the tab's x and width.
NavigationTabUiView {
    id: tab

    property alias look: face.look

    button: face
    notificationIcon: badge
    locker: lock
    height: parent.height

    Tab { id: face; x: 4; y: 3; width: tab.width - 2 * x; height: tab.height - 8; isChosen: tab.isChosen }
    Icon { id: lock; active: false; x: tab.width - width - 2; y: -6; size: 38; source: "sprites/symbols/Lock.svg" }
    Badge { id: badge; active: false; x: tab.width - width; y: -8; label.text: "!" }
}
