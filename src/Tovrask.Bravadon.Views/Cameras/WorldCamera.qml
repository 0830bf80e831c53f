import Host.Qt
import Tovrask.Bravadon.Views

// An arena places it.
CameraWorldView {
    worldCamera: camera
    cameraAspectRatio: fitter

    WorldObject {
        id: holder

        Camera {
            id: camera
            CameraAspectRatio { id: fitter; offsetHolder: holder }
        }
    }
}
