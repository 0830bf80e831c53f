import Host.Qt
import QtQuick

// Stars that fly apart from this point.
Particles {
    sources: ["sprites/effects/Star.svg"]
    burst: 16
    speed: 420
    drag: 0.85
    lifetime: 0.6
    size: 28
    spin: 200
    opacities: [0, 1, 0.6, 1, 1, 0]
}
