import QtQuick
import Tovrask.Bravadon.Views

// Sentences on a panel. Long lines wrap. If a height is set, the text shrinks to fit it.
LocalizedText {
    property int size: Theme.fontBody

    width: parent.width
    wraps: true
    shrinks: true
    lineSpacing: 0.92
    font.pixelSize: size
}
