import Host.Qt
import QtQuick

// A raised surface that casts a shadow.
ImageComponent {
    border: 40
    source: "sprites/shared/Panel.svg"
    colors: Theme.panel

    ImageComponent {
        anchors { fill: parent; margins: -20; topMargin: -8; bottomMargin: -32 }
        z: -1
        border: 60
        source: "sprites/shared/DropShadow.svg"
    }
}
