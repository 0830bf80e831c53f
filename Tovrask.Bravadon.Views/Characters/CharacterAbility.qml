import QtQuick
import "../Controls"

// What a character can do, below its name.
Well {
    property alias key: title.key
    readonly property alias title: title
    readonly property alias description: description

    width: 572

    Label { id: title; x: Theme.gap; y: 8; width: parent.width - 2 * x; color: Theme.gold }
    Paragraph { id: description; x: Theme.gap; y: 46; width: title.width; height: parent.height - y - 8; size: Theme.fontSmall }
}
