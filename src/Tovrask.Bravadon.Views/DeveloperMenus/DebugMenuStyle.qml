import Host.Qt
import QtQuick
import Tovrask.DeveloperTools
import "../Controls"

// The tabs are on the left. Beside them are the rows of the chosen tab.
DebugMenuStyle { // the C++ class
    id: menu

    readonly property real tabWidth: 216

    // The menu creates these five parts later, where they cannot use the ids of this file. So they ask their parent for
    // the width.
    tabButton: PlainButton { width: parent?.width ?? 0; height: 58 }
    button: PlainButton { width: ((parent?.width ?? 0) - Theme.gapSmall) / 2; height: 76 }
    toggle: PlainButton { width: ((parent?.width ?? 0) - Theme.gapSmall) / 2 }
    slider: DebugSlider {
        id: slider
        text: caption
        width: parent?.width ?? 0
        height: 96

        Label { id: caption; width: parent.width; height: 44; size: Theme.fontSmall; alignment: Qt.AlignVCenter }
        Well { id: groove; y: 48; width: parent.width; height: 36 }
        ImageComponent {
            x: slider.fraction * (parent.width - width)
            anchors.verticalCenter: groove.verticalCenter
            width: 60
            height: 60
            source: "sprites/shared/Knob.svg"
        }
    }
    textLine: Paragraph { width: parent?.width ?? 0; size: Theme.fontSmall }
    tabPanel: tabs
    grid: buttons
    submenuPanel: lines
    scroll: rows.area
    anchors.fill: parent

    ScrollColumn {
        x: Theme.gapSmall
        width: menu.tabWidth
        height: parent.height
        spacing: Theme.gapTiny

        Column { id: tabs; width: menu.tabWidth; spacing: Theme.gapTiny }
    }
    ScrollColumn {
        id: rows
        x: menu.tabWidth + Theme.gapLarge + Theme.gapSmall
        width: parent.width - x - Theme.gap
        height: parent.height

        Grid { id: buttons; width: rows.width; columns: 2; spacing: Theme.gapSmall }
        Column { id: lines; width: rows.width; spacing: Theme.gapSmall }
    }
}
