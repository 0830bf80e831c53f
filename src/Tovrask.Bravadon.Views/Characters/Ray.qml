import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A ray that fades out. Mind control, chained attacks and healing from a distance use it.
Director {
    id: ray

    required property Beam beam

    asset: Timeline {
        ActiveTrack { target: ray.beam; afterwards: ActiveTrack.Inactive; Clip { duration: 0.5 } }
        PropertyTrack { target: ray.beam; property: "opacity"; keys: [0, 0.4, 0.1, 1, 0.3, 0.9, 0.5, 0] }
    }
}
