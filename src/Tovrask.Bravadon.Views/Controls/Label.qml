import QtQuick
import Tovrask.Bravadon.Views

// One line of outlined text. Give it a width: a longer text shrinks, and takes two lines before it is too small to
// read.
//   Label { key: "settings.music"; width: 300; size: Theme.fontLarge; alignment: Qt.AlignCenter }
LocalizedText {
    property int size: Theme.fontBody

    shrinks: true
    font.pixelSize: size
    outlineColor: Theme.ink
    outlineWidth: 1.2 + size / 16
    shadowDepth: size / 14
}
