import Host.Qt
import QtQuick
import "../Controls"

// A picture and a sentence in the middle of an empty list. The picture's size depends on the height of the list.
SceneObject {
    id: notice

    property alias icon: picture.source
    property alias key: sentence.key

    anchors.centerIn: parent
    width: parent.width - 2 * Theme.gapLarge
    height: sentence.y + sentence.height

    Icon { id: picture; x: (notice.width - size) / 2; size: Math.max(150, Math.min(260, notice.parent.height / 4)) }
    Paragraph { id: sentence; y: picture.size + Theme.gap; color: Theme.soft; alignment: Qt.AlignHCenter }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: picture; property: "rotation"; keys: [0, 0, 0.15, -12, 0.35, 9, 0.55, -4, 0.7, 0] }
        }
    }
}
