import Host.Qt
import QtQuick

// A title on a ribbon. Set only the width: the height follows from it.
ImageComponent {
    id: ribbon

    property alias key: label.key
    readonly property alias label: label

    width: 540
    height: width * implicitHeight / implicitWidth
    source: "sprites/shared/Ribbon.svg"
    colors: Theme.red

    Label { // on the flat part of the ribbon
        id: label
        x: ribbon.width * 0.155
        width: ribbon.width - 2 * x
        height: ribbon.height * 0.79
        size: ribbon.width * 0.09
        alignment: Qt.AlignCenter
    }
}
