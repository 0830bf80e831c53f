import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Rewards"

VaultStateUiView {
    id: view

    component Counter: VaultInteractableCurrencyCircularProgressView {
        property alias icon: ring.icon
        property alias colors: ring.colors

        gauge: ring
        infoButton: touch
        width: ring.width
        height: ring.height

        Pressable { id: touch; anchors.fill: parent; VaultGauge { id: ring } }
    }

    component OfferButton: Button {
        id: offer

        property alias nameKey: name.key
        readonly property alias price: price

        y: 306
        height: 104

        Label {
            id: name; x: Theme.gap; y: 14 + offer.sunk; width: offer.width - 2 * x; height: 34; size: Theme.fontBody
            alignment: Qt.AlignCenter
        }
        Label {
            id: price; x: Theme.gap; y: name.y + name.height; width: offer.width - 2 * x; height: 40
            size: Theme.fontLarge; alignment: Qt.AlignCenter
        }
    }

    championDuplicatesCounter: champions
    heroDuplicatesCounter: heroes
    softCurrencyCounter: coins
    premiumCurrencyCounter: gems
    milestonePrefab: VaultMilestone {}
    milestonesParent: marks
    overallProgressBar: bar.fill
    progressBarFillText: bar.label
    premiumPurchaseValueText: value.label
    mythicChestImage: chest
    vaultEmptyTextBox: empty
    standardPriceText: standard.price
    premiumPriceText: premium.price
    standardPurchasePopupButton: standard
    premiumPurchasePopupButton: premium
    vaultExplanationTooltipButton: info
    skipIntroButton: skip
    stateInDirector: enter
    overallProgressBarFillDirector: grow
    vaultUiBeatDragonDirector: leave
    anchors.fill: parent

    SafeColumn {
        id: safe

        ButtonComponent { id: skip; y: 170; width: Theme.columnWidth; height: desk.y - y }
        InfoButton { id: info; x: Theme.columnWidth - width - 22; y: 184 }
        Well {
            id: empty
            x: (Theme.columnWidth - width) / 2
            y: desk.y - 160
            width: 580
            height: 92

            Paragraph {
                x: Theme.gap; y: Theme.gapTiny; width: parent.width - 2 * x; height: 76; size: Theme.fontSmall
                key: "vault.empty"; alignment: Qt.AlignCenter
            }
        }
        Panel {
            id: desk

            property real drop: 0

            x: 12
            y: safe.height - 556 + drop
            width: Theme.columnWidth - 2 * x
            height: 600 + safe.below // The lower edge is outside the screen.

            ProgressBar {
                id: bar
                x: 28
                y: 40
                width: desk.width - x - 52 // leaves room for the mark of a milestone at the end of the bar
                colors: Theme.yellow

                Sparkles {
                    id: glitter; x: bar.width / 2; y: bar.height / 2; rate: 30; area: Qt.size(bar.width, 30); speed: 60
                }
                Item { id: marks; x: 5; width: bar.width - 2 * x }
            }
            Row {
                x: 42
                y: 102
                spacing: (desk.width - 2 * x - 4 * champions.width) / 3

                Counter { id: champions; icon: "sprites/cards/ChampionStack.svg"; colors: Theme.blue }
                Counter { id: heroes; icon: "sprites/cards/HeroStack.svg"; colors: Theme.green }
                Counter { id: coins; icon: "sprites/currencies/Gold.svg"; colors: Theme.yellow }
                Counter { id: gems; icon: "sprites/currencies/Gems.svg"; colors: Theme.red }
            }
            OfferButton {
                id: standard; x: 24; width: desk.width * 0.39; look: isInteractable ? Button.Green : Button.Grey
                nameKey: "vault.standard"
            }
            OfferButton {
                id: premium
                x: desk.width - width - standard.x
                width: desk.width * 0.415
                look: isInteractable ? Button.Yellow : Button.Grey
                nameKey: "vault.premium"

                Tag {
                    id: value; x: (premium.width - width) / 2 + 11; y: -30; width: 230; height: 42
                    colors: Theme.red; label.size: Theme.fontSmall
                }
                Icon { id: chest; x: -80; y: -14; size: 116 }
            }
        }
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: desk; property: "drop"; keys: [0, 500, 0.3, -14, 0.42, 0] }
            PropertyTrack { target: empty; property: "scale"; keys: [0.9, 0, 1.1, 1.08, 1.2, 1] }
            SignalTrack { target: view; Signal { start: 0.7; method: "PlayProgressBarTimelines" } }
        }
    }
    Director {
        id: grow
        asset: Timeline {
            TweenValueTrack { name: "FillTweenTrack"; TweenValueTrackClip { duration: 1.2 } }
            ControlTrack { name: "VfxActivationTrack"; target: glitter; ControlClip { duration: 1.2 } }
        }
    }
    Director {
        id: leave
        asset: Timeline {
            PropertyTrack { target: desk; property: "drop"; keys: [0, 0, 0.12, -16, 0.5, 800] }
            PropertyTrack { target: info; property: "scale"; keys: [0, 1, 0.2, 0] }
        }
    }
}
