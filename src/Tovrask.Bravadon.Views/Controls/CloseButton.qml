import Host.Qt
import QtQuick

// It feels a finger a little beyond its picture.
Pressable {
    width: 96
    height: 96

    ImageComponent { anchors.centerIn: parent; width: 80; height: 80; source: "sprites/shared/Close.svg"; colors: Theme.red }
}
