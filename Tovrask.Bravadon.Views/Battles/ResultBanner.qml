import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A ribbon with one word, hung up in front of everything.
ImageComponent {
    property alias key: title.key

    width: 680
    height: 176
    anchors.horizontalCenter: parent.horizontalCenter
    source: "sprites/shared/Ribbon.svg"
    opacity: 0

    LocalizedText {
        id: title
        x: 100
        y: 18
        width: 480
        alignment: Qt.AlignHCenter
        shrinks: true
        font.pixelSize: 76
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 7
    }
}
