import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

QuestProgressBarUiView {
    id: view

    progressBarFill: bar.fill
    progressText: bar.label
    nextTier: tier
    battlePointsImage: points
    fillTimeline: fill
    wobbleTimeline: wobble

    height: 56

    ProgressBar {
        id: bar; x: view.height / 2; y: (view.height - height) / 2; width: view.width - view.height
        colors: Theme.yellow
    }
    Icon { id: points; size: view.height; source: "sprites/currencies/BattlePoint.svg" }
    TierShield { id: tier; x: view.width - width; size: view.height }

    Director {
        id: fill
        asset: Timeline {
            TweenValueTrack { name: "ProgressBarFill"; TweenValueTrackClip { duration: 0.55; holdsAfter: true } }
            PropertyTrack { target: points; property: "scale"; keys: [0, 1.6, 0.3, 1] }
            PropertyTrack { target: tier; property: "scale"; keys: [0.45, 1, 0.6, 1.25, 0.78, 1] }
            SignalTrack { target: view; Signal { start: 0.8; method: "FireProgressBarAnimationFinished" } }
        }
    }
    Director {
        id: wobble
        asset: Timeline {
            PropertyTrack { target: view; property: "scale"; keys: [0, 1, 0.1, 1.1, 0.22, 0.97, 0.34, 1] }
        }
    }
}
