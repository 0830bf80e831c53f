import Host.Qt
import QtQuick

// Shows that the game is waiting for something.
SceneObject {
    width: 96
    height: 96

    ImageComponent { id: ring; anchors.fill: parent; source: "sprites/shared/Spinner.svg"; colors: Theme.yellow }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        endMode: Director.Loop
        // One steady turn in each second. Each key is [time, angle, speed].
        asset: Timeline { PropertyTrack { target: ring; property: "rotation"; keys: [[0, 0, 360], [1, 360, 360]] } }
    }
}
