import QtQuick
import Host.Qt
import "../Controls"

// Explains the draft, in the popup of an event.
SceneObject {
    anchors.fill: parent

    Well { anchors.fill: parent }
    ImageComponent {
        x: 18; anchors.verticalCenter: parent.verticalCenter; width: 56; height: 64; rotation: -8
        source: "sprites/events/CardBack.svg"; colors: Theme.blue
    }
    Paragraph {
        x: 92; y: 6; width: parent.width - x - Theme.gap; height: parent.height - 2 * y
        size: Theme.fontSmall; alignment: Qt.AlignVCenter; key: "events.draft_conditions"
    }
}
