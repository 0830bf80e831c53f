import Host.Qt
import Tovrask.Bravadon.Views

// The arena sets the position of this camera.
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
