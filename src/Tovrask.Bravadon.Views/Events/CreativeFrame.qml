import QtQuick
import Host.Qt
import "../Controls"

// A frame around a picture. Child items are drawn above the picture and below the frame.
Item {
    property alias colors: rim.colors
    default property alias content: over.data
    readonly property alias holder: holder // contains the picture

    ImageComponent {
        anchors { fill: parent; margins: -20; topMargin: -8; bottomMargin: -32 }
        border: 60
        source: "sprites/shared/DropShadow.svg"
    }
    SceneObject { id: holder; clip: true; anchors { fill: parent; margins: 14 } }
    Item { id: over; anchors.fill: holder }
    ImageComponent {
        id: rim; anchors.fill: parent; border: 40; source: "sprites/events/Frame.svg"; colors: Theme.yellow
    }
}
