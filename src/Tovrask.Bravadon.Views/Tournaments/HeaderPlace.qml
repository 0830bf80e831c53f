import Host.Qt
import QtQuick

// Where a screen has the title of its tournament placed.
SceneObject {
    x: (parent.width - width) / 2
    width: 540
    height: 140
}
