import Host.Qt
import QtQuick

// Views set the `fillAmount` of `fill` and the text of `label`.
SceneObject {
    id: bar

    property alias colors: fill.colors
    readonly property alias fill: fill
    readonly property alias label: label

    height: 40

    ImageComponent { anchors.fill: parent; border: 20; source: "sprites/battle/TeamBar.svg" }
    ImageComponent {
        id: fill
        anchors { fill: parent; margins: 5 }
        border: 11
        source: "sprites/shared/BarFill.svg"
        colors: Theme.green
    }
    Label {
        id: label
        x: Theme.gapSmall
        width: bar.width - 2 * x
        height: bar.height
        size: Theme.fontSmall
        alignment: Qt.AlignCenter
    }
}
