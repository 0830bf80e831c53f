import Host.Qt
import QtQuick
import "../Controls"

// Cards that lie face down around this point.
SceneObject {
    id: cards

    property var colors: Theme.blue
    property real size: 200

    ImageComponent {
        x: -cards.size / 2; y: -cards.size / 2; width: cards.size; height: cards.size
        source: "sprites/cards/MysteryStack.svg"; colors: cards.colors
    }
}
