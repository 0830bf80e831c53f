import Host.Qt
import QtQuick

// A box in the middle of the screen. Its content is placed in a column, and the box is as high as that column needs.
//   Popup { titleKey: "settings.legal"; buttons: Button { id: agree }; Paragraph { id: terms } }
SafeArea {
    id: popup

    property alias titleKey: ribbon.key
    property alias colors: ribbon.colors
    property alias buttons: buttons.data
    default property alias content: column.data
    readonly property alias title: ribbon.label
    readonly property alias closeButton: close
    readonly property real overhang: 62 // how far the ribbon rises above the box

    Item {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: popup.overhang / 2
        width: box.width
        height: box.height
        // shrinks if the screen is too low for the popup
        scale: Math.min(1, (popup.height - 2 * Theme.margin) / (height + popup.overhang))

        Panel {
            id: box
            width: 640
            height: (buttons.width > 0 ? buttons.y + buttons.height : column.y + column.height) +
                Theme.gapLarge + Theme.panelEdge

            Column {
                id: column
                x: Theme.gapLarge
                y: ribbon.active || close.active ? 96 : Theme.gapLarge // below the ribbon and the close button
                width: box.width - 2 * x
                spacing: Theme.gap
            }
            Row {
                id: buttons
                x: (box.width - width) / 2
                y: column.y + column.height + Theme.gapLarge
                spacing: Theme.gap
            }
            Ribbon { id: ribbon; active: label.text !== ""; x: (box.width - width) / 2; y: -popup.overhang }
            CloseButton { id: close; x: box.width - width + 30; y: -30 }
        }
    }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled // The game behind the popup may be paused.
        asset: Timeline {
            PropertyTrack { target: box; property: "scale"; keys: [0, 0.7, 0.12, 1.05, 0.2, 1] }
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0.7, 0.18, 1.08, 0.3, 1] }
        }
    }
}
