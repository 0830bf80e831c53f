pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Controls"

// The striped roof of a stall. Its hem is drawn below this item. Content that scrolls under the roof cannot be touched.
Item {
    id: awning

    property var colors: Theme.red
    readonly property int stripeWidth: 160
    readonly property int stripes: 2 * Math.ceil(width / stripeWidth / 2) + 1 // odd, so that one is in the middle

    width: parent.width

    Repeater {
        model: awning.stripes

        Item {
            id: stripe

            required property int index

            x: awning.width / 2 + (index - awning.stripes / 2) * width
            width: awning.stripeWidth
            height: awning.height

            ImageComponent {
                id: cloth; width: stripe.width; height: stripe.height - 11; source: "sprites/shop/AwningCloth.svg"
                colors: awning.colors
            }
            ImageComponent {
                y: cloth.height - 1; width: stripe.width; height: 64; source: "sprites/shop/AwningHem.svg"
                colors: awning.colors
            }
        }
    }
    PointerArea { anchors.fill: parent }
}
