import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The crest of a guild:
//   GuildCrest { size: 96 }
GuildCrestUiView {
    id: crest

    property real size: 96
    property real iconScale: 0.5
    // The guild's data decides which pictures of this folder are shown. The build reads this path, and makes the crest
    // depend on the folder's bundle.
    readonly property string partsFolder: "sprites/crests/"

    field: inside
    frame: border
    icon: emblem
    width: size
    height: size

    GuildCrestFieldUiView { id: inside; anchors.fill: parent }
    Icon { id: border; size: crest.size }
    // A shield is wider above its middle, so the icon is a little higher.
    Icon { id: emblem; x: (crest.size - size) / 2; y: x * 0.84; size: crest.size * crest.iconScale }
}
