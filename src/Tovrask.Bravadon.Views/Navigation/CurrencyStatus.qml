import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Vault"

CurrencyStatusUiView {
    id: view
    progressionHolder: prestige
    softCurrencyHolder: gold
    premiumCurrencyHolder: gems
    runeCurrencyHolder: runes
    tokensHolder: tokens
    vaultCurrencyBarUiView: vault
    vaultCurrencyStatusUiView: interest
    optionsButton: options
    closeButton: close
    backgroundImage: ground
    currencyStatusInDirector: come

    anchors.fill: parent

    SafeArea { id: safe }
    Item {
        id: bar

        // The visible holders share the width that the buttons leave free.
        readonly property real shares: 1.4 * prestige.active + 0.8 * vault.active +
            0.85 * (tokens.active + runes.active) + 1.05 * gold.active + 0.9 * gems.active
        readonly property real share:
            Math.min(180, (width - 20 - 68 * (options.active + close.active)) / Math.max(1, shares))
        property real raised: 0

        x: safe.x
        y: safe.y - raised * (safe.y + 100)
        width: safe.width
        height: 76

        SceneObject {
            id: ground
            x: -bar.x

            Rectangle { y: -safe.y - 20; width: view.width; height: safe.y + 22; color: Theme.well.dark }
            ImageComponent {
                width: view.width; height: bar.height; source: "sprites/navigation/TopBar.svg"
                colors: ({main: Theme.panel.main, dark: Theme.well.dark})
            }
        }
        Row {
            id: leftSide
            x: 10
            y: 6
            spacing: 8

            ProgressionHolder { id: prestige; width: 1.4 * bar.share - 8 }
            VaultBar { id: vault; active: false; width: 0.8 * bar.share - 8 }
        }
        Row {
            x: bar.width - width - 10
            y: 6
            spacing: 8

            CurrencyHolder {
                id: runes; active: false; currency: "RuneCurrency"; icon: "sprites/currencies/Rune.svg"
                width: 0.85 * bar.share - 8
            }
            CurrencyHolder {
                id: tokens; active: false; currency: "TokenCurrency"; icon: "sprites/currencies/Token.svg"
                width: 0.85 * bar.share - 8
            }
            CurrencyHolder {
                id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"
                offersMore: view.leadsToShop; width: 1.05 * bar.share - 8
            }
            CurrencyHolder {
                id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"
                offersMore: view.leadsToShop; width: 0.9 * bar.share - 8
            }
            NotificationButtonUiView {
                id: options
                button: gear
                notificationBadge: news
                notificationHolder: corner
                width: 60
                height: 56

                Pressable {
                    id: gear; anchors { fill: parent; margins: -6 }
                    Icon { anchors.centerIn: parent; size: 62; source: "sprites/symbols/Options.svg" }
                }
                SceneObject {
                    id: corner; x: 24; y: 24; scale: 0.8
                    Badge { id: news; active: false; x: 6; y: 4; label.text: "!" }
                }
            }
            Item {
                visible: close.active
                width: 60
                height: 56

                Pressable { // can be touched up to the corner of the screen
                    id: close
                    active: false
                    anchors { fill: parent; margins: -8; rightMargin: -10; bottomMargin: -14 }

                    Icon { x: 6; y: 4; size: 64; source: "sprites/shared/Close.svg"; colors: Theme.red }
                }
            }
        }
        VaultStatus { id: interest; x: leftSide.x + vault.x + 27; y: 66 }
    }

    Director {
        id: come
        asset: Timeline { PropertyTrack { target: bar; property: "raised"; keys: [0, 1, 0.3, -0.06, 0.4, 0] } }
    }
}
