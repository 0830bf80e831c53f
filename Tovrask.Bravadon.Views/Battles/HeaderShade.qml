import QtQuick

// Names stay readable in front of every arena.
Rectangle {
    width: 720
    height: 150
    gradient: Gradient {
        GradientStop { position: 0; color: "#b033164f" }
        GradientStop { position: 0.6; color: "#6033164f" }
        GradientStop { position: 1; color: "#0033164f" }
    }
}
