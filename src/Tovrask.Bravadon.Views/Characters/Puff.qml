import Host.Qt
import QtQuick

// A cloud of dust around the feet.
Particles {
    sources: ["sprites/effects/Dust.svg"]
    burst: 9
    area: Qt.size(70, 14)
    speed: 70
    direction: -90
    spread: 200
    drag: 0.9
    lifetime: 0.55
    size: 40
    sizes: [0, 0.5, 0.4, 1, 1, 0.7]
    opacities: [0, 1, 0.5, 0.9, 1, 0]
}
