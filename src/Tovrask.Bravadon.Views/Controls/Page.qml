import Host.Qt
import QtQuick

// A whole screen with backdrop, title, close button and buttons at the bottom. Its content is placed between them.
//   Page { titleKey: "settings.header"; footer: Button { id: done }; ScrollColumn { anchors.fill: parent } }
Item {
    id: page

    property alias titleKey: ribbon.key
    property bool hasTitle: true
    property alias hasCamp: camp.visible // shows the picture of a camp, for a list that may be short
    property alias colors: backdrop.colors
    property alias footer: footer.data
    default property alias content: body.data
    readonly property alias title: ribbon.label
    readonly property alias closeButton: close
    readonly property alias body: body
    readonly property alias safeArea: safe

    anchors.fill: parent

    Backdrop { id: backdrop }
    Camp { id: camp; visible: false }
    SafeArea {
        id: safe

        Item {
            id: body

            property real rise: 0 // how far the content still has to rise while the page appears

            x: (safe.width - width) / 2
            y: ribbon.y + (page.hasTitle ? ribbon.height : 0)
            width: Theme.pageWidth
            height: (footer.height > 0 ? footer.y - Theme.gapSmall : safe.height) - y
            transform: Translate { y: body.rise }
        }
        Ribbon { id: ribbon; active: page.hasTitle; x: (safe.width - width) / 2; y: Theme.gapSmall + safe.spare * 0.08 }
        Row {
            id: footer
            x: (safe.width - width) / 2
            y: safe.height - height - Theme.margin - safe.spare * 0.08
            spacing: Theme.gap
        }
        CloseButton { id: close; x: safe.width - width - Theme.gapTiny; y: ribbon.y - Theme.gapTiny }
    }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 0.98, 0.32, 1] }
            PropertyTrack { target: body; property: "rise"; keys: [0, 70, 0.2, -6, 0.3, 0] }
            PropertyTrack { target: body; property: "opacity"; keys: [0, 0, 0.14, 1] }
        }
    }
}
