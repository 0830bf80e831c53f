import Host.Qt
import QtQuick

// Particles that float around a hero on its card. Each template in Auras/ sets the pictures of its particles.
SceneObject {
    property alias sources: drift.sources
    property alias direction: drift.direction // in degrees: -90 is up, 90 is down

    Particles {
        id: drift
        playsWhenEnabled: true
        isOrnament: true
        rate: 9
        area: Qt.size(420, 240)
        direction: -90
        spread: 50
        speed: 36
        lifetime: 2
        size: 26
        spin: 50
        opacities: [0, 0, 0.2, 0.9, 0.7, 0.9, 1, 0]
    }
}
