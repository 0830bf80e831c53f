import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PlayerProfileTabUiView {
    property alias key: tab.key

    button: tab
    buttonFade: fade
    width: 220
    height: tab.height

    Tab {
        id: tab
        width: parent.width
        isChosen: !fade.active

        SceneObject {
            id: fade
            active: false

            Rectangle { width: tab.width; height: tab.height; radius: 20; color: Qt.alpha(Theme.ink, 0.45) }
        }
    }
}
