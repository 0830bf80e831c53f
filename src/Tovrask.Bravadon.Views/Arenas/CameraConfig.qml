import QtQuick
import Tovrask.Bravadon.Views

// The view fits the width of the screen. Taller screens show more in front of the board and behind it. Tablets show
// more on both sides.
CameraAspectRatioConfig {
    referenceAspectRatio: Qt.size(720, 1280)
    referenceFieldOfView: 32
    matchWidth: true
    clampScale: true
    adaptFov: true
    usePositionOffsetCurves: true
    cameraZOffsetCurve: [0, 0] // On tall screens, the camera rises, but it does not move forwards.
}
