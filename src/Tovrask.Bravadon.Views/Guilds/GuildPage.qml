import Host.Qt
import QtQuick
import "../Controls"

// A page between the currency bar and the bottom bar. Its content fills the space below the title.
Item {
    id: page

    property alias titleKey: ribbon.key
    property bool hasTitle: true
    property alias hasCamp: camp.visible // a picture of a camp, which fills the space below a short list
    default property alias content: body.data
    readonly property alias closeButton: close

    anchors.fill: parent

    Backdrop {}
    // The bottom bar covers the lower edge of this picture.
    Camp { id: camp; visible: false; anchors.bottomMargin: Theme.bottomBarHeight - 4 + safe.below }
    SafeColumn {
        id: safe

        Ribbon {
            id: ribbon; active: page.hasTitle; x: (Theme.columnWidth - width) / 2
            y: Theme.currencyBarHeight + Theme.gapSmall; width: 460
        }
        Item {
            id: body
            x: Theme.margin
            y: page.hasTitle ? ribbon.y + ribbon.height + 5 : close.y
            width: Theme.pageWidth
            height: safe.height - y - Theme.bottomBarRoom - Theme.gap
        }
        CloseButton { id: close; x: Theme.columnWidth - width - Theme.gapTiny; y: Theme.currencyBarHeight + Theme.gap }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 0.98, 0.32, 1] }
            PropertyTrack { target: body; property: "opacity"; keys: [0, 0, 0.14, 1] }
        }
    }
}
