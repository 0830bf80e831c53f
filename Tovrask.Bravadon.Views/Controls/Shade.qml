import QtQuick

// Keeps texts at the top of the screen readable in front of any arena.
Rectangle {
    width: parent.width
    height: 150
    gradient: Gradient {
        GradientStop { position: 0; color: Qt.alpha(Theme.ink, 0.7) }
        GradientStop { position: 0.6; color: Qt.alpha(Theme.ink, 0.38) }
        GradientStop { position: 1; color: Qt.alpha(Theme.ink, 0) }
    }
}
