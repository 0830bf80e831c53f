import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The panel is below the view's position, and its arrow points up to this position.
VaultCurrencyStatusUiView {
    id: view
    softCurrencyProgressBar: gold
    premiumCurrencyProgressBar: gems
    heroDuplicatesProgressBar: heroes
    championDuplicatesProgressBar: champions
    touchDetectorComponent: touches
    panel: drop
    vaultInDirector: show

    SceneObject {
        id: drop
        active: false

        Panel {
            x: Math.max(Theme.gapSmall - view.x, -width / 2)
            y: 24
            width: gauges.width + 2 * gauges.x
            height: gauges.y + gauges.height + 36

            Row {
                id: gauges
                x: 28
                y: 24
                spacing: Theme.gap

                VaultGauge { id: gold; icon: "sprites/currencies/Gold.svg" }
                VaultGauge { id: gems; icon: "sprites/currencies/Gems.svg"; colors: Theme.red }
                VaultGauge { id: champions; icon: "sprites/cards/ChampionStack.svg"; colors: Theme.blue }
                VaultGauge { id: heroes; icon: "sprites/cards/HeroStack.svg"; colors: Theme.green }
            }
        }
        ImageComponent {
            x: -16; y: -6; width: 32; height: 44; rotation: 90; source: "sprites/shared/TooltipArrow.svg"
            colors: ({main: Theme.panel.light})
        }
        TouchDetectorComponent { id: touches }
    }
    Director {
        id: show
        asset: Timeline {
            PropertyTrack { target: drop; property: "scale"; keys: [0, 0, 0.18, 1.08, 0.3, 1, 2.2, 1, 2.4, 0] }
            SignalTrack { target: view; Signal { start: 0.4; method: "OnRewardsTimelineStarted" } }
        }
    }
}
