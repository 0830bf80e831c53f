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

        // The visible holders share the width that the buttons leave free. A holder with a larger weight is wider.
        readonly property var weights: ({prestige: 1.4, vault: 0.8, runes: 0.85, tokens: 0.85, gold: 1.05, gems: 0.9})
        readonly property real visibleWeight: weights.prestige * prestige.active + weights.vault * vault.active +
            weights.runes * runes.active + weights.tokens * tokens.active + weights.gold * gold.active +
            weights.gems * gems.active
        readonly property real buttonRoom: (options.width + leftSide.spacing) * (options.active + close.active)
        // the width for a weight of 1
        readonly property real unit: Math.min(180, (width - 2 * leftSide.x - buttonRoom) / Math.max(1, visibleWeight))
        property real raised: 0 // 1: above the screen

        x: safe.x
        y: safe.y - raised * (safe.y + 100)
        width: safe.width
        height: Theme.currencyBarHeight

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

            ProgressionHolder { id: prestige; width: bar.weights.prestige * bar.unit - leftSide.spacing }
            VaultBar { id: vault; active: false; width: bar.weights.vault * bar.unit - leftSide.spacing }
        }
        Row {
            x: bar.width - width - leftSide.x
            y: leftSide.y
            spacing: leftSide.spacing

            CurrencyHolder {
                id: runes; active: false; currency: "RuneCurrency"; icon: "sprites/currencies/Rune.svg"
                width: bar.weights.runes * bar.unit - leftSide.spacing
            }
            CurrencyHolder {
                id: tokens; active: false; currency: "TokenCurrency"; icon: "sprites/currencies/Token.svg"
                width: bar.weights.tokens * bar.unit - leftSide.spacing
            }
            CurrencyHolder {
                id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"
                offersMore: view.leadsToShop; enabled: offersMore; width: bar.weights.gold * bar.unit - leftSide.spacing
            }
            CurrencyHolder {
                id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"
                offersMore: view.leadsToShop; enabled: offersMore; width: bar.weights.gems * bar.unit - leftSide.spacing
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
