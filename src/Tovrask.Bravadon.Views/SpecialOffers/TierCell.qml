import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

TierCellUiView {
    id: cell

    reward: picture
    offerText: name
    vfxHolder: effect
    levelBadge: badge
    characterLevel: level
    newCharacterBadge: fresh
    originIcon: origin
    classIcon: championClass

    width: 150
    height: 186

    RewardIcon { id: picture; x: (cell.width - size) / 2; y: 4; size: 132 }
    SceneObject { id: effect; x: cell.width / 2; y: 60; scale: 0.65 }
    Icon { id: origin; x: 106; size: 36 }
    Icon { id: championClass; x: origin.x; y: origin.size; size: origin.size }
    Icon {
        id: badge
        active: false
        x: 6
        size: 44

        Label { id: level; anchors.fill: parent; alignment: Qt.AlignCenter; size: Theme.fontSmall }
    }
    Tag {
        id: fresh; active: false; y: -4; width: 92; height: 38; rotation: -10; isTilted: true; colors: Theme.red
        key: "card.new"; label.size: Theme.fontSmall
    }
    Label {
        id: name; y: 130; width: cell.width; height: 56; alignment: Qt.AlignCenter; size: Theme.fontSmall
        color: Theme.soft; wraps: true; lineSpacing: 0.85
    }
}
