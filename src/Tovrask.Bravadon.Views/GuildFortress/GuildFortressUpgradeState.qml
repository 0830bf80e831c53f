import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Guilds"

GuildFortressUpgradeStateUiView {
    upgradeButton: upgrade
    backArrowButton: back
    fortressImage: fortress
    fortressUpgradeProgressBarUiView: levels
    anchors.fill: parent

    Valley { horizon: safe.y + fortress.y + fortress.height - 100 }
    PhoneColumn {
        id: safe

        Ribbon { id: title; x: (Theme.phoneWidth - width) / 2; y: 92; width: 420; key: "guild.fortress" }
        Button {
            id: back; x: Theme.margin; y: Theme.currencyBarHeight + Theme.gap; width: 96; height: 84
            look: Button.Blue; icon: "sprites/symbols/Back.svg"; iconSize: 52
        }
        Rays { x: Theme.phoneWidth / 2; y: fortress.y + fortress.height / 2; size: 900; opacity: 0.5; tint: Theme.glow }
        ImageComponent {
            id: fortress
            x: (Theme.phoneWidth - width) / 2
            y: (title.y + title.height + levels.y - height) / 2
            width: 620 + Math.min(safe.spare / 4, 80)
            height: width * 320 / 420 // The pictures are 420 x 320.
            keepsShape: true
        }
        FortressUpgradeProgressBarUiView {
            id: levels
            scroller: track
            scrollerContentParent: steps
            fortressLevelUiView: FortressLevel {}
            onlyLevelUiView: FortressLevel { isFirst: true }
            runesCostText: runes
            runesDirector: count
            x: Theme.margin
            y: safe.height - height - Theme.gapLarge
            width: Theme.phonePageWidth
            height: upgrade.y + upgrade.height + 26

            Panel { anchors.fill: parent }
            Label {
                id: caption; x: Theme.gap; y: 18; width: levels.width - 2 * x; height: 44; key: "fortress.levels"
                color: Theme.gold; alignment: Qt.AlignCenter
            }
            Well {
                id: well; x: Theme.gapSmall; y: caption.y + caption.height + 8; width: levels.width - 2 * x
                height: track.height + 16
            }
            ScrollArea {
                id: track
                x: Theme.gap
                y: well.y + 6
                width: levels.width - 2 * x
                height: 150
                orientation: Qt.Horizontal
                content: steps
                clip: true

                Item { id: steps; height: track.height }
            }
            Icon {
                id: rune; x: levels.width / 2 - 130; y: well.y + well.height + 10; size: 60
                source: "sprites/currencies/Rune.svg"
            }
            Label {
                id: runes; x: rune.x + rune.size + 10; y: rune.y; width: 240; height: rune.size; size: Theme.fontLarge
                alignment: Qt.AlignVCenter
            }
            Button {
                id: upgrade; x: (levels.width - width) / 2; y: rune.y + rune.size + Theme.gapSmall; width: 360
                look: Button.Yellow; key: "fortress.contribute"; pressedAudio: "audio/guilds/Runes"
            }
            Director {
                id: count
                asset: Timeline {
                    TweenValueTrack {
                        name: "RunesCostTweenTrack"
                        TweenValueTrackClip { start: 0.2; duration: 0.7; holdsBefore: true; holdsAfter: true }
                    }
                    PropertyTrack { target: runes; property: "scale"; keys: [0, 1, 0.2, 1.15, 0.9, 1.15, 1.05, 1] }
                }
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: title; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 0.98, 0.32, 1] }
            PropertyTrack { target: fortress; property: "scale"; keys: [0, 0.8, 0.16, 1.05, 0.28, 1] }
        }
    }
}
