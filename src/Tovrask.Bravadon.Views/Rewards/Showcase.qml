import Host.Qt
import QtQuick
import "../Controls"

// The picture at the top of a popup. The children float around its middle.
Item {
    id: showcase

    default property alias content: floating.data

    width: parent.width
    height: 220

    Item {
        x: showcase.width / 2
        y: showcase.height / 2

        Rays { size: showcase.height * 2; secondsPerTurn: 20 }
        Glow { size: showcase.height * 1.5; opacity: 0.6 }
        Item { id: floating }
    }
    Ornament {
        asset: Timeline { PropertyTrack { target: floating; property: "y"; keys: [0, 4, 1.2, -6, 2.4, 4] } }
    }
}
