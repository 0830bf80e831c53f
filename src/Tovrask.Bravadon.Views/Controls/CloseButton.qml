import Host.Qt
import QtQuick

// The area for touches is a little larger than the picture.
Pressable {
    width: 96
    height: 96

    ImageComponent {
        anchors.centerIn: parent; width: 80; height: 80; source: "sprites/shared/Close.svg"; colors: Theme.red
    }
}
