import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

NavigationTabUiView {
    id: tab

    property alias look: face.look

    button: face
    notificationIcon: badge
    locker: lock

    Tab { id: face; x: 4; y: 3; width: tab.width - 8; height: tab.height - 8; isChosen: tab.isChosen }
    Icon { id: lock; active: false; x: tab.width - width - 2; y: -6; size: 38; source: "sprites/symbols/Lock.svg" }
    Badge { id: badge; active: false; x: tab.width - width; y: -8; label.text: "!" }
}
