import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

SpecialOfferPopupStateUiView {
    // The offer decides which picture is shown. Naming the folder here keeps its bundle open.
    readonly property var pictureFolders: ["sprites/shop/"]

    hasOverlayBackground: true
    closeButton: popup.closeButton
    offer: offer

    anchors.fill: parent

    Popup {
        id: popup
        buttons: Button { id: go; width: 420; look: Button.Yellow }

        SpecialOfferUiView {
            id: offer

            offerButton: go
            offerText: popup.title
            priceText: price
            bundleImage: picture
            bundleImageParent: effect
            valueBadge: value
            valueText: value.label
            rewards: row
            chestInfoButton: info
            offerTimerUiView: timer

            width: parent.width
            height: column.height

            Column {
                id: column
                width: offer.width
                spacing: Theme.gapSmall

                Showcase {
                    height: 340

                    ImageComponent { id: picture; x: -width / 2; y: -height / 2; width: 480; height: 352 }
                    SceneObject { id: effect; scale: 1.5 }
                }
                Well {
                    active: row.active
                    width: column.width
                    height: 198

                    TierPackRow { id: row; x: 50; y: Theme.gapTiny; width: column.width - 2 * x }
                    ChestInfoButton { id: info; x: column.width - width }
                }
                Label {
                    id: price; active: text !== ""; width: column.width; height: 56; alignment: Qt.AlignCenter
                    size: Theme.fontLarge + 4; color: Theme.gold
                }
                Countdown { id: timer; x: (column.width - width) / 2; width: 260 }
            }
            ValueBadge { id: value; x: 4; y: 10 }
        }
    }
}
