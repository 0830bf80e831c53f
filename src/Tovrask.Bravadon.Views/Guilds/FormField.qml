import QtQuick
import "../Controls"

// A form control with a caption above it.
Column {
    property alias key: caption.key

    width: parent.width
    spacing: Theme.gapTiny

    Label { id: caption; x: Theme.gapTiny; width: parent.width - 2 * x; size: Theme.fontSmall; color: Theme.gold }
}
