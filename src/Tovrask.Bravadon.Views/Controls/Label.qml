import QtQuick
import Tovrask.Bravadon.Views

// A line of outlined text. A text that is wider than the label shrinks. Before it is too small to read, it wraps to two
// lines.
//   Label { key: "settings.music"; width: 300; size: Theme.fontLarge; alignment: Qt.AlignCenter }
LocalizedText {
    property int size: Theme.fontBody

    shrinks: true
    font.pixelSize: size
    outlineColor: Theme.ink
    outlineWidth: 1.2 + size / 16
    shadowDepth: size / 14
}
