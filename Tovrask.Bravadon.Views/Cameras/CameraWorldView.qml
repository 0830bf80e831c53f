import Host.Qt
import Tovrask.Bravadon.Views

CameraWorldView {
    worldCamera: camera
    cameraAspectRatio: fitter

    Camera {
        id: camera
        CameraAspectRatio { id: fitter }
    }
}
