import QtQuick
import Tovrask.Bravadon.Views

// Fits the width of the screen. Taller ones show more in front and behind, tablets more on both sides.
CameraAspectRatioConfig {
    referenceAspectRatio: Qt.size(720, 1280)
    referenceFieldOfView: 32
    matchWidth: true
    clampScale: true
    adaptFov: true
    usePositionOffsetCurves: true
    cameraZOffsetCurve: [0, 0]
}
