import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Guilds"
import "../Navigation"

GuildDefenseStateUiView {
    fortressImage: fortress
    upgradeButton: upgrade
    weeklySplitPointsHolder: points
    goldCurrencyHolder: gold
    gemsCurrencyHolder: gems
    scrollerUiView: places
    progressBarUiView: progress
    panelCellUiView: RowTemplate {
        cellSize: 158
        GuildFortressFormationPanelCellUiView {
            id: pair
            upperCell: upper
            lowerCell: lower

            DefensePlace { id: upper; width: pair.width; height: 152 }
            DefensePlace { id: lower; y: upper.height + 8; width: pair.width; height: upper.height }
        }
    }
    anchors.fill: parent

    Valley { horizon: safe.y + fortress.y + fortress.height - 90 }
    SafeColumn {
        id: safe

        Row {
            id: stash
            enabled: false
            x: (Theme.columnWidth - width) / 2
            y: Theme.tabsBottom + 18
            spacing: Theme.gap

            CurrencyHolder { id: points; currency: "GuildPoints"; icon: "sprites/battle/Crown.svg"; width: 170 }
            CurrencyHolder { id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; width: 190 }
            CurrencyHolder { id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; width: 170 }
        }
        ImageComponent {
            id: fortress
            x: (Theme.columnWidth - width) / 2
            y: (stash.y + stash.height + progress.y - height) / 2
            width: 580 + Math.min(safe.spare / 4, 100)
            height: width * 320 / 420 // The pictures are 420 x 320.
            keepsShape: true
        }
        GuildFortressUpgradeProgressBarUiView {
            id: progress
            progressBarButton: touch
            levelUpBar: runes.fill
            potentialLevelImage: potential
            fortressLevelNumber: level
            fortressUpgradeProgress: runes.label
            progressBarTimeline: count
            x: Theme.margin
            y: defenses.y - height - Theme.margin
            width: Theme.pageWidth
            height: 100

            Panel { anchors.fill: parent }
            Pressable {
                id: touch
                width: 420
                height: progress.height

                ProgressBar {
                    id: runes
                    x: 76
                    y: 26
                    width: touch.width - x - 10
                    height: 46

                    ImageComponent {
                        id: potential; z: -1; border: 11; opacity: 0.5; source: "sprites/shared/BarFill.svg"
                        colors: Theme.yellow; anchors { fill: parent; margins: 5 }
                    }
                }
                Icon { id: star; x: 8; y: 4; size: 92; source: "sprites/symbols/Star.svg" }
                Label {
                    id: level; x: star.x; y: 8; width: star.size; height: 86; size: Theme.fontLarge
                    alignment: Qt.AlignCenter
                }
            }
            Button {
                id: upgrade; x: progress.width - width - 14; y: 10; width: 220; height: 76; look: Button.Yellow
                icon: "sprites/currencies/Rune.svg"; key: "fortress.upgrade"
            }
            Director {
                id: count
                asset: Timeline {
                    TweenValueTrack {
                        name: "RunesCostTweenTrack"
                        TweenValueTrackClip { start: 0.3; duration: 0.9; holdsBefore: true; holdsAfter: true }
                    }
                }
            }
        }
        Item {
            id: defenses
            y: safe.height - height
            width: Theme.columnWidth
            height: 336

            // On a tablet, this column is narrower than the screen, but the ground reaches the edges.
            Rectangle {
                x: -200; width: parent.width + 400; height: parent.height + safe.below
                color: Qt.alpha(Theme.ink, 0.45)
            }
            RowList {
                id: places; x: Theme.gapSmall; y: Theme.gapSmall; width: parent.width - 2 * x
                height: parent.height - 2 * y; orientation: Qt.Horizontal; spacing: Theme.gapSmall
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: fortress; property: "scale"; keys: [0, 0.8, 0.16, 1.05, 0.28, 1] }
            PropertyTrack { target: defenses; property: "opacity"; keys: [0, 0, 0.1, 0, 0.3, 1] }
        }
    }
}
