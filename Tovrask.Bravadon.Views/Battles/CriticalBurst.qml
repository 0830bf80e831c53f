import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Behind the number of a critical hit.
PoolableTimelineComponent {
    playableDirector: burst
    numberOfInstances: 4
    growsOnDemand: true

    ImageComponent { id: picture; x: -60; y: -48; source: "sprites/effects/Critical.svg" }
    Director {
        id: burst
        asset: Timeline {
            PropertyTrack { target: picture; property: "scale"; keys: [0, 0.2, 0.07, 1.15, 0.14, 0.95, 0.4, 0.85] }
            PropertyTrack { target: picture; property: "rotation"; keys: [0, -25, 0.1, 4, 0.4, 0] }
            PropertyTrack { target: picture; property: "opacity"; keys: [0, 1, 0.26, 1, 0.4, 0] }
        }
    }
}
