import QtQuick
import Tovrask.Bravadon.Views

// Shows one of several options between two arrows, with its description below. A controller sets the texts.
CarouselComponent {
    id: carousel

    previousButton: previous
    nextButton: next
    selectedItemNameText: name
    selectedItemDescriptionText: description

    width: parent.width
    height: description.text ? description.y + description.height : previous.height

    Well { id: field; x: previous.width + Theme.gapSmall; width: carousel.width - 2 * x; height: previous.height }
    Label { id: name; alignment: Qt.AlignCenter; anchors { fill: field; margins: Theme.gapSmall } }
    Button { id: previous; width: 84; height: Theme.smallButtonHeight; icon: "sprites/symbols/Back.svg" }
    Button {
        id: next
        x: carousel.width - width
        width: previous.width
        height: previous.height
        icon: previous.icon
        isIconMirrored: true
    }
    Paragraph {
        id: description; y: previous.height + Theme.gapSmall; size: Theme.fontSmall; alignment: Qt.AlignHCenter
    }
}
