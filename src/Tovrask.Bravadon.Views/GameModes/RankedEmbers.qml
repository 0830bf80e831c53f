import Host.Qt
import QtQuick

// Embers that rise from this point while ranked play is selected.
SceneObject {
    Particles {
        sources: ["sprites/scenery/Ember.svg"]
        playsWhenEnabled: true
        rate: 7
        area: Qt.size(640, 120)
        direction: -90
        spread: 40
        speed: 130
        lifetime: 3.5
        size: 20
        opacities: [0, 0, 0.15, 1, 0.7, 0.8, 1, 0]
    }
}
