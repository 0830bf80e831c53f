import QtQuick
import Tovrask.Bravadon.Views

// Sentences on a panel. They wrap and take the height that they need; given a height, they shrink to fit it.
LocalizedText {
    property int size: Theme.fontBody

    width: parent.width
    wraps: true
    shrinks: true
    lineSpacing: 0.92
    font.pixelSize: size
}
