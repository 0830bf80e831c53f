import Host.Qt
import QtQuick

// The place for the tournament's title on a screen.
SceneObject {
    x: (parent.width - width) / 2
    width: 540
    height: 140
}
