import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RateThisAppStateUiView {
    hasOverlayBackground: true
    rateNowButton: now
    rateLaterButton: later
    dontLikeButton: never
    closePopupButton: popup.closeButton

    anchors.fill: parent

    // The stars appear one after the other from the left, and form an arch.
    component Star: Icon {
        id: star

        required property int place // from -2 to 2, from the left to the right
        readonly property real start: 0.4 + place * 0.1 // in seconds

        x: parent.width / 2 + place * 108 - width / 2
        y: 20 + place * place * 14
        size: 132 - Math.abs(place) * 16
        rotation: place * 12
        source: "sprites/symbols/Star.svg"

        Director {
            playsWhenEnabled: true
            asset: Timeline {
                PropertyTrack {
                    target: star
                    property: "scale"
                    keys: [0, 0, star.start, 0, star.start + 0.15, 1.3, star.start + 0.3, 1]
                }
            }
        }
    }

    Popup {
        id: popup
        titleKey: "rate_this_app.title"

        Item {
            width: parent.width
            height: 250

            Rays { x: parent.width / 2; y: 100; size: 520; opacity: 0.5 }
            Star { place: -2 }
            Star { place: -1 }
            Star { place: 0 }
            Star { place: 1 }
            Star { place: 2 }
            ArchedLabel {
                y: 168; width: parent.width; key: "rate_this_app.question"; size: Theme.fontLarge; color: Theme.gold
                curveScale: 5
            }
        }
        Paragraph { key: "rate_this_app.message"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Button {
            id: now; anchors.horizontalCenter: parent.horizontalCenter; width: 400; height: 108; look: Button.Yellow
            key: "rate_this_app.rate"
        }
        Row {
            width: parent.width
            spacing: Theme.gap

            Button {
                id: never; width: (parent.width - parent.spacing) / 2; height: Theme.smallButtonHeight
                key: "rate_this_app.dont_like"
            }
            Button { id: later; width: never.width; height: never.height; key: "rate_this_app.later" }
        }
    }
}
