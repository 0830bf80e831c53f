import Host.Qt
import QtQuick

// The area for texts and buttons. Its parent must fill the screen. Place backgrounds in the parent, so that they fill
// the screen, too. The area is 720 units wide on a phone and up to 960 on a tablet.
SafeAreaComponent {
    readonly property real spare: Math.max(0, height - 1280) // the height beyond 1280, on tall screens
    // the distance to the lower edge of the screen
    readonly property real below: parent ? parent.height - y - height : 0
}
