import QtQuick

// The ground below cards and buttons. It fills the screen from its `y` downwards.
Rectangle {
    width: parent.width
    height: parent.height - y
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.panel.main }
        GradientStop { position: 0.5; color: Theme.panel.dark }
        // Not quite opaque: without OpenGL, an opaque shelf would disappear when the size of the window changes.
        GradientStop { position: 1; color: Qt.alpha(Theme.night, 0.99) }
    }

    Rectangle { y: -height; width: parent.width; height: 5; color: Theme.ink }
    Rectangle { width: parent.width; height: 4; color: Theme.panel.light }
}
