import Host.Qt
import QtQuick
import "../Controls"

// A stack of cards that lie face down. The position of this item is the middle of the stack.
SceneObject {
    id: cards

    property var colors: Theme.blue
    property real size: 200

    ImageComponent {
        x: -cards.size / 2; y: -cards.size / 2; width: cards.size; height: cards.size
        source: "sprites/cards/MysteryStack.svg"; colors: cards.colors
    }
}
