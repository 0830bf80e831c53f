import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

// A hero's card, as large as a champion's card. Scale it for other sizes.
HeroUiView {
    property alias levelScale: level.scale

    icon: portrait
    border: frame
    levelBadge: level
    width: 108
    height: 124

    ImageComponent { anchors.fill: parent; source: "sprites/cards/Card.svg"; colors: Theme.purple }
    Icon { id: portrait; x: (parent.width - width) / 2; y: 12; size: 94 }
    ImageComponent { id: frame; anchors.fill: parent }
    LevelBadge { id: level; x: 2; y: parent.height - height - x; width: 38; height: 38 }
}
