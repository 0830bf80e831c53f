import QtQuick
import Host.Qt
import "../../Cinematic"

SceneObject {
    Extra { character: "MagmaDrake"; isMirrored: true }
}
