import Host.Qt
import QtQuick

// A row with a picture and a name, and the controls of the option at the right.
//   OptionRow { key: "settings.music"; Toggle {} }
SceneObject {
    id: row

    property string icon
    property alias key: name.key
    default property alias controls: controls.data

    width: parent.width
    height: 84

    Icon { id: picture; anchors.verticalCenter: parent.verticalCenter; source: row.icon }
    Label {
        id: name
        x: row.icon ? picture.width + Theme.gap : 0
        width: controls.x - x - Theme.gap
        height: row.height
        size: Theme.fontLarge
        alignment: Qt.AlignVCenter
    }
    Row {
        id: controls; spacing: Theme.gapSmall
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
}
