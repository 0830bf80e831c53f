import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Armies"
import "../Controls"
import "../Guilds"
import "../Rewards"

GuildArenaHubStateUiView {
    id: view

    readonly property real shelfTop: champions.cardsTop - 86

    component Condition: Pressable {
        id: condition

        readonly property alias label: words

        width: 300
        height: 64

        Plate { anchors.fill: parent; colors: Theme.well }
        Label { id: words; x: 68; width: infoIcon.x - x - Theme.gapTiny; height: 58; alignment: Qt.AlignCenter }
        Icon { id: infoIcon; x: condition.width - 50; y: 11; size: 36; source: "sprites/symbols/Info.svg" }
    }

    tooltipButton: info
    maxChampionsTooltipButton: armySize
    levelCapTooltipButton: level
    qualificationTooltipButton: qualification
    weeklySplitPanelButton: week
    battleButtonEnabled: battle
    battleButtonDisabled: noBattle
    bigHeroButton: hero
    championPanelUiView: champions
    crestUiView: crest
    weekEndCountdownTimerUiView: weekEnd
    moreBattlesCountdownTimerUiView: moreBattles
    guildPointsCollectAnimationComponent: wonCrown
    weeksNumberText: ribbon.label
    dailyBattlesText: battlesLeft
    guildPositionText: place
    guildPointsText: crowns
    maxAllowedChampionsText: armySize.label
    cappedLevelText: level.label
    cappedLevelTextBadge: levelBadge
    guildBetaText: beta
    battleTextWobbleTimeline: wobble
    trophiesChangedDirector: count
    anchors.fill: parent

    Shade { height: safe.y + 420 }
    Shelf { y: safe.y + view.shelfTop }
    SafeArea {
        id: safe

        readonly property real middle: width / 2

        // This button is invisible. It lies in front of the hero in the arena.
        ButtonComponent {
            id: hero; x: safe.middle - width / 2; y: safe.height / 2 - 250; width: 300; height: 350
            pressedAudio: "audio/interface/Button"
        }
        Item {
            id: head
            x: safe.middle - width / 2
            y: 84 + safe.spare * 0.15
            width: 620

            Pressable {
                id: week
                y: 66
                width: head.width
                height: 156

                Panel { anchors.fill: parent }
                GuildCrest { id: crest; x: 22; y: 26; size: 104 }
                Label {
                    id: place; x: 134; y: 36; width: 130; height: 88; size: Theme.fontTitle
                    alignment: Qt.AlignCenter
                }
                Well { id: well; x: 300; y: 46; width: 240; height: 72 }
                Icon { id: crown; x: 274; y: 40; size: 80; source: "sprites/battle/Crown.svg" }
                Label {
                    id: crowns; x: crown.x + crown.size + Theme.gapTiny; y: well.y
                    width: well.x + well.width - x - Theme.gapSmall; height: 70; size: Theme.fontTitle
                    color: Theme.gold; alignment: Qt.AlignCenter
                }
                Icon {
                    x: week.width - size - Theme.gap; y: 58; size: 46; isMirrored: true
                    source: "sprites/symbols/Back.svg"
                }
            }
            Ribbon { id: ribbon; x: (head.width - width) / 2; width: 420; colors: Theme.red }
            Countdown {
                id: weekEnd; x: (head.width - width) / 2; y: week.y + week.height - 18; width: 320; height: 50
                size: Theme.fontSmall
            }
            InfoButton { id: info; x: head.width - 46; y: 36 }
            BetaTag { id: beta; x: -20; y: 40 }
        }
        Pressable {
            id: qualification
            x: safe.middle - width / 2
            y: view.shelfTop - height - Theme.gap
            width: 420
            height: 56

            Tag { anchors.fill: parent; colors: Theme.blue; key: "guild_arena.qualification" }
        }
        // The battle button is below the cards.
        ChampionPanel { id: champions; bottomMargin: 236; isShaded: false; hasBoard: false }
        Row {
            x: safe.middle - width / 2
            y: view.shelfTop + 18
            spacing: Theme.gap

            Condition { id: armySize; Icon { x: 10; y: 4; size: 50; source: "sprites/symbols/Knight.svg" } }
            Condition {
                id: level

                Icon { id: star; x: 4; y: -4; size: 64; source: "sprites/symbols/Star.svg" }
                Label {
                    id: levelBadge; x: star.x; y: 2; width: star.size; height: 58; size: Theme.fontSmall
                    alignment: Qt.AlignCenter
                }
            }
        }
        Item {
            x: safe.middle
            y: safe.height - champions.bottomMargin + 8

            Label {
                id: battlesLeft; x: -width / 2; width: 600; height: 44; color: battle.active ? Theme.gold : Theme.soft
                alignment: Qt.AlignCenter
            }
            Button {
                id: battle; isCostly: true; x: -width / 2; y: battlesLeft.height + Theme.gapTiny; width: 420
                height: 116; look: Button.Yellow; size: Theme.fontTitle; icon: "sprites/symbols/Battle.svg"
                key: "guild_arena.battle"
            }
            Button {
                id: noBattle; active: false; anchors.fill: battle; look: Button.Grey; size: battle.size
                icon: battle.icon; key: battle.key; pressedAudio: "audio/interface/Refused"
            }
            Countdown {
                id: moreBattles; x: -width / 2; y: battle.y + battle.height + Theme.gapTiny; width: 520; height: 40
                isFlat: true; size: Theme.fontSmall; color: Theme.soft
            }
        }
        FlyingReward {
            id: wonCrown
            x: safe.middle - width / 2
            y: safe.height / 2

            Icon { size: 108; source: "sprites/battle/Crown.svg" }
        }
    }
    Wobble { id: wobble; subject: battlesLeft }
    // The crowns are counted up when the flying crown arrives.
    Director {
        id: count
        asset: Timeline {
            TweenValueTrack {
                name: "CurrencyCollectTrack"
                TweenValueTrackClip { start: 0.8; duration: 0.9; holdsBefore: true; holdsAfter: true }
            }
            PropertyTrack { target: crown; property: "scale"; keys: [0.8, 1, 0.92, 1.4, 1.7, 1.15, 1.85, 1] }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 0, 0.4, 1.08, 0.5, 1] }
            PropertyTrack { target: week; property: "opacity"; keys: [0, 0, 0.1, 0, 0.35, 1] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0, 0.1, 0, 0.4, 1] }
        }
    }
}
