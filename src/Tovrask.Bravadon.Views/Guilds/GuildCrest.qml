import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

//   GuildCrest { size: 96 }
GuildCrestUiView {
    id: crest

    property real size: 96
    property real iconScale: 0.5
    // This path keeps the bundle of the crest parts open while this view's bundle is open.
    readonly property string partsFolder: "sprites/crests/"

    field: inside
    frame: border
    icon: emblem
    width: size
    height: size

    GuildCrestFieldUiView { id: inside; anchors.fill: parent }
    Icon { id: border; size: crest.size }
    Icon { id: emblem; x: (crest.size - size) / 2; y: x * 0.84; size: crest.size * crest.iconScale }
}
