import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Says what the switches beside or below it do.
Item {
    id: label

    required property string icon
    required property string key

    width: 380
    height: 64

    ImageComponent { y: 4; width: 56; height: 56; keepsShape: true; source: label.icon }
    LocalizedText {
        key: label.key
        x: 76
        width: parent.width - 76
        height: parent.height
        alignment: Qt.AlignVCenter
        shrinks: true
        font.pixelSize: 36
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 4
    }
}
