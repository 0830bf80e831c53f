import QtQuick
import Host.Qt

// Specks that float in the air.
Particles {
    playsWhenEnabled: true
    isOrnament: true
    y: -30
    rate: 3
    area: Qt.size(220, 90)
    spread: 30
    speed: 30
    lifetime: 2.4
    size: 16
    sizes: [0, 0, 0.2, 1, 1, 0]
}
