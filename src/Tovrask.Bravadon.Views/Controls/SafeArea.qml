import Host.Qt
import QtQuick

// Where texts and buttons belong. Its parent fills the screen, and so do backgrounds.
// It is 720 units wide on a phone and up to 960 on a tablet.
SafeAreaComponent {
    readonly property real spare: Math.max(0, height - 1280) // on tall screens
    readonly property real below: parent ? parent.height - y - height : 0 // to the lower edge of the screen
}
