import QtQuick

// The sea: a bright lagoon at the bottom, dark waters at the top.
Rectangle {
    gradient: Gradient {
        GradientStop { position: 0; color: "#2a1458" }
        GradientStop { position: 0.22; color: "#4a34a0" }
        GradientStop { position: 0.48; color: "#2a66cc" }
        GradientStop { position: 0.74; color: "#1f9ae0" }
        GradientStop { position: 1; color: "#3fd6dc" }
    }
}
