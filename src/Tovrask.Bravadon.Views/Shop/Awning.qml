pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Controls"

// The striped roof of a stall. Its hem is drawn below this item. Content that scrolls under the roof cannot be touched.
Item {
    id: awning

    property var colors: Theme.red
    readonly property int stripes: 2 * Math.ceil(width / 320) + 1

    width: parent.width

    Repeater {
        model: awning.stripes

        Item {
            id: stripe

            required property int index

            x: awning.width / 2 + (index - awning.stripes / 2) * 160
            height: awning.height

            ImageComponent {
                width: 160; height: stripe.height - 11; source: "sprites/shop/AwningCloth.svg"
                colors: awning.colors
            }
            ImageComponent {
                y: stripe.height - 12; width: 160; height: 64; source: "sprites/shop/AwningHem.svg"
                colors: awning.colors
            }
        }
    }
    PointerArea { anchors.fill: parent }
}
