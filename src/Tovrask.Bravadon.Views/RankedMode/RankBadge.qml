import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// RankBadge { size: 200; glow: 1 }
RankBadgeUiView {
    id: badge

    property real size: 160
    property real glow: 0 // How strongly rays in the colour of its tier turn behind it, up to 1.

    rankBadgeImage: image
    width: size
    height: size

    Rays { active: badge.glow > 0; x: badge.size / 2; y: x; size: badge.size * 2.4; opacity: badge.glow; tint: badge.glowColor }
    ImageComponent { id: image; anchors.fill: parent }
}
