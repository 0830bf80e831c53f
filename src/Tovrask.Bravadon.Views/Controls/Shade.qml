import QtQuick

// A dark gradient that keeps texts readable in front of any scene.
Rectangle {
    width: parent.width
    height: 150
    gradient: Gradient {
        GradientStop { position: 0; color: Qt.alpha(Theme.ink, 0.7) }
        GradientStop { position: 0.6; color: Qt.alpha(Theme.ink, 0.38) }
        GradientStop { position: 1; color: Qt.alpha(Theme.ink, 0) }
    }
}
