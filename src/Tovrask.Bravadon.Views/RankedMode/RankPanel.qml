import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RankPanelUiView {
    id: panel

    property alias size: picture.size
    property alias glow: picture.glow
    readonly property alias picture: picture

    badge: picture
    rankText: name
    width: size
    height: name.y + name.height

    RankBadge { id: picture; size: 240 }
    Label {
        id: name
        x: (panel.width - width) / 2
        y: picture.height
        width: panel.width * 1.3
        size: panel.size >= 240 ? Theme.fontTitle : Theme.fontLarge
        alignment: Qt.AlignHCenter
    }
}
