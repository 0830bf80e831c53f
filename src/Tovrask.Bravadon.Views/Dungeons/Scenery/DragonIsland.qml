import QtQuick
import Host.Qt

SceneObject {
    DragonLair { scale: 1.25 }
    Dragon { y: 26; scale: 1.2 }
}
