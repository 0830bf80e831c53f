import Host.Qt
import "../Controls"

// The tokens that come with a pack of gems. Their picture is centred on the position of this item.
SceneObject {
    id: bonus

    property real size: 72
    readonly property alias picture: picture
    readonly property alias amount: tag.label

    active: false

    Icon { id: picture; anchors.centerIn: parent; size: bonus.size }
    Tag {
        id: tag; x: -width / 2; y: bonus.size * 0.2; width: 92; height: 40; colors: Theme.well; label.x: Theme.gapTiny
        label.size: Theme.fontSmall
    }
}
