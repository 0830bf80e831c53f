import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

CurrencyStatusUiView {
    id: view
    softCurrencyHolder: gold
    premiumCurrencyHolder: gems
    progressionHolder: prestige
    optionsButton: options
    backgroundImage: shade
    currencyStatusInDirector: come

    anchors.fill: parent

    SceneObject { id: shade; width: view.width; Shade { height: safe.y + 110 } }

    SafeArea {
        id: safe

        Item {
            id: bar
            width: safe.width
            height: 72

            ProgressionHolderUiView {
                id: prestige
                currency: "PrestigePointsCurrency"
                amountText: way.label
                fillImage: way.fill
                currencyCollectTimeline: collect
                x: 14
                y: 12
                width: 300
                height: 52

                ProgressBar { id: way; x: 26; y: 6; width: parent.width - x; colors: Theme.blue }
                Icon { id: star; y: -3; size: 58; source: "sprites/currencies/Prestige.svg" }
                Director {
                    id: collect
                    asset: Timeline {
                        TweenValueTrack { name: "CurrencyCollectTrack"; TweenValueTrackClip { duration: 0.9 } }
                        PropertyTrack { target: star; property: "rotation"; keys: [0, 0, 0.2, -18, 0.5, 12, 0.9, 0] }
                        PropertyTrack { target: star; property: "scale"; keys: [0, 1, 0.15, 1.3, 0.8, 1.2, 0.9, 1] }
                    }
                }
            }
            CurrencyHolder { id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; x: gems.x - width - 16; y: 12; width: 190 }
            CurrencyHolder { id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; x: bar.width - width - 14; y: 12; width: 158 }
            Pressable {
                id: options
                x: bar.width - width - 14
                y: 80
                width: 68
                height: 68

                ImageComponent { anchors.fill: parent; source: "sprites/symbols/Options.svg" }
            }
        }
    }

    Director {
        id: come
        asset: Timeline { PropertyTrack { target: bar; property: "y"; keys: [0, -safe.y - 160, 0.3, 8, 0.4, 0] } }
    }
}
