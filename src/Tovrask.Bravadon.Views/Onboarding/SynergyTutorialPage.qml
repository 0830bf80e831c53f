pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Controls"
import "../Figures"

// Shows some champions side by side. Above each champion are the symbols of its origin and class. Symbols that the
// champions share are highlighted.
SceneObject {
    id: page

    required property list<string> origins
    required property list<string> classes
    property string shared
    property alias key: text.key

    anchors.fill: parent

    Rays { active: page.shared !== ""; x: page.width / 2; y: 200; size: 440; opacity: 0.6 }
    Repeater {
        model: page.origins.length

        Item {
            id: champion

            required property int index
            readonly property list<string> signs: [page.origins[index], page.classes[index]]

            x: page.width / 2 + (index - (page.origins.length - 1) / 2) * (page.origins.length > 2 ? 178 : 230)

            Rig { x: -60; y: 190; scale: 1.45; character: champion.signs[0] + champion.signs[1] }
            Repeater {
                model: 2

                Icon {
                    required property int index
                    x: (index - 1) * size
                    y: 30
                    size: 64
                    source: "sprites/symbols/" + champion.signs[index] + ".svg"
                    scale: champion.signs[index] === page.shared ? 1.2 : 0.9
                    opacity: page.shared === "" || champion.signs[index] === page.shared ? 1 : 0.4
                }
            }
        }
    }
    Paragraph { id: text; x: Theme.gap; y: 366; width: page.width - 2 * x; height: 150; alignment: Qt.AlignCenter }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: page; property: "opacity"; keys: [0, 0, 0.15, 1] }
            PropertyTrack { target: page; property: "scale"; keys: [0, 0.9, 0.15, 1.02, 0.25, 1] }
        }
    }
}
