import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Example: RankBadge { size: 200; glow: 1 }
RankBadgeUiView {
    id: badge

    property real size: 160
    property real glow: 0 // the opacity of the turning rays behind the badge, which have the colour of its tier

    rankBadgeImage: image
    width: size
    height: size

    Rays {
        active: badge.glow > 0; x: badge.size / 2; y: x; size: badge.size * 2.4; opacity: badge.glow
        tint: badge.glowColor
    }
    ImageComponent { id: image; anchors.fill: parent }
}
