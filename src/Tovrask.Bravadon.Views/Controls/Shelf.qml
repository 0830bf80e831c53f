import QtQuick

// The ground below cards and buttons, from its `y` to the edges of the screen.
Rectangle {
    width: parent.width
    height: parent.height - y
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.panel.main }
        GradientStop { position: 0.5; color: Theme.panel.dark }
        // Were it opaque, it would be missing after a change of the window's size where there is no OpenGL.
        GradientStop { position: 1; color: Qt.alpha(Theme.night, 0.99) }
    }

    Rectangle { y: -height; width: parent.width; height: 5; color: Theme.ink }
    Rectangle { width: parent.width; height: 4; color: Theme.panel.light }
}
