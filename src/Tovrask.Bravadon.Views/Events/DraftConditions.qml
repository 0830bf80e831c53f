import QtQuick
import Host.Qt
import "../Controls"

SceneObject {
    anchors.fill: parent

    Well { anchors.fill: parent }
    ImageComponent {
        x: 18; y: 12; width: 56; height: 64; rotation: -8; source: "sprites/events/CardBack.svg"; colors: Theme.blue
    }
    Paragraph {
        x: 92; y: 6; width: parent.width - x - Theme.gap; height: 76; size: Theme.fontSmall
        alignment: Qt.AlignVCenter; key: "events.draft_conditions"
    }
}
