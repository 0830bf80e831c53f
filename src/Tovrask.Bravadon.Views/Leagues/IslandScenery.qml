pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick

// The pictures on an island. LeagueMap.scenery explains their data.
Item {
    id: scenery

    property var things: []
    property color shade // darkens the pictures

    Repeater {
        model: scenery.things

        ImageComponent {
            required property var modelData

            x: modelData.x - width / 2
            y: modelData.y - height
            width: implicitWidth * modelData.size
            height: implicitHeight * modelData.size
            source: modelData.source
            colors: modelData.colors ?? {}
            overlay: scenery.shade
        }
    }
}
