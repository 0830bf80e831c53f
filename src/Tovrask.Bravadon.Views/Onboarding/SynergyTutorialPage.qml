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
    property string shared // the origin or class that the champions share; empty if there is none
    property alias key: text.key
    readonly property real distance: origins.length > 2 ? 178 : 230 // from one champion to the next

    anchors.fill: parent

    Rays { active: page.shared !== ""; x: page.width / 2; y: 200; size: 440; opacity: 0.6 }
    Repeater {
        model: page.origins.length

        Item {
            id: champion

            required property int index
            readonly property list<string> signs: [page.origins[index], page.classes[index]]

            x: page.width / 2 + (index - (page.origins.length - 1) / 2) * page.distance

            Rig { x: -width / 2; y: 190; scale: 1.45; character: champion.signs[0] + champion.signs[1] }
            Row {
                x: -width / 2
                y: 30

                Repeater {
                    model: champion.signs

                    Icon {
                        required property string modelData
                        readonly property bool isShared: modelData === page.shared

                        size: 64
                        scale: isShared ? 1.2 : 0.9
                        opacity: isShared || page.shared === "" ? 1 : 0.4
                        source: "sprites/symbols/" + modelData + ".svg"
                    }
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
