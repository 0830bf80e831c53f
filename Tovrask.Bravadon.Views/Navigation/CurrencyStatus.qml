import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Battles"

CurrencyStatusUiView {
    id: view
    softCurrencyHolder: gold
    premiumCurrencyHolder: gems
    progressionHolder: prestige
    optionsButton: options
    backgroundImage: shade
    currencyStatusInDirector: come

    anchors.fill: parent

    SceneObject { id: shade; HeaderShade { height: 110 } }

    Item {
        id: bar
        width: view.width
        height: 72

        ProgressionHolderUiView {
            id: prestige
            currency: "PrestigePointsCurrency"
            amountText: points
            fillImage: way
            currencyCollectTimeline: collect
            x: 14
            y: 12
            width: 300
            height: 52

            ImageComponent {
                x: 26
                y: 6
                width: parent.width - 26
                height: 40
                border: 20
                source: "sprites/battle/TeamBar.svg"

                ImageComponent {
                    id: way
                    x: 5
                    y: 5
                    width: parent.width - 10
                    height: 30
                    border: 14
                    source: "sprites/shared/BarFill.svg"
                    colors: ({main: "#3f9ff2", light: "#bfeaff", dark: "#2a63c8"})
                }
            }
            ImageComponent { id: star; y: -3; width: 58; height: 58; source: "sprites/currencies/Prestige.svg" }
            TextComponent {
                id: points
                x: 58
                width: parent.width - 66
                height: parent.height
                alignment: Qt.AlignCenter
                font.pixelSize: 24
                font.weight: Font.Black
                outlineColor: "#33164f"
                outlineWidth: 3
            }
            Director {
                id: collect
                asset: Timeline {
                    TweenValueTrack { name: "CurrencyCollectTrack"; TweenValueTrackClip { duration: 0.9 } }
                    PropertyTrack { target: star; property: "rotation"; keys: [0, 0, 0.2, -18, 0.5, 12, 0.9, 0] }
                    PropertyTrack { target: star; property: "scale"; keys: [0, 1, 0.15, 1.3, 0.8, 1.2, 0.9, 1] }
                }
            }
        }
        CurrencyHolder { id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; x: 342; y: 12; width: 190 }
        CurrencyHolder { id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; x: 548; y: 12; width: 158 }
        ButtonComponent {
            id: options
            x: 638
            y: 80
            width: 68
            height: 68
            pressedAudio: "audio/interface/Button"

            ImageComponent { anchors.fill: parent; source: "sprites/symbols/Options.svg" }
        }
    }

    Director {
        id: come
        asset: Timeline { PropertyTrack { target: bar; property: "y"; keys: [0, -100, 0.3, 8, 0.4, 0] } }
    }
}
