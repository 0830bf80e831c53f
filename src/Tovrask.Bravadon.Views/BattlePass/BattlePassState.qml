import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

BattlePassStateUiView {
    id: view

    scroller: list
    milestonePrefab: BattlePassMilestone {}
    bonusTextPrefab: BattlePassBonusTextCellUiView {
        background: reached
        width: Theme.columnWidth
        height: 130 // BattlePassStateUiView.cpp needs the same height.

        Well { id: ground; x: 44; y: 30; width: Theme.columnWidth - 2 * x; height: 92 }
        Plate { id: reached; anchors.fill: ground; colors: Theme.deepened(Theme.yellow) }
        Paragraph {
            anchors { fill: ground; margins: Theme.gapTiny; leftMargin: Theme.gap; rightMargin: Theme.gap }
            key: "battle_pass.last_tier_repeats"; size: Theme.fontSmall; color: Theme.glow
            alignment: Qt.AlignCenter
        }
    }
    progressBarPanelUiView: progress
    buyBattlePassButton: buy
    showBattlePassBoughtButton: premiumHeading
    buyNextTierButton: nextTier
    nextTierButtonPriceText: price
    backButton: close
    battlePassCatchUpBannerUiView: banner
    topExpirationTimer: ending
    notEnoughProgressText: hint.label
    flyingTextTimeline: hinting
    purchaseButtonWobbleTimeline: buyWobble
    unlockTierButtonWobbleTimeline: tierWobble

    anchors.fill: parent

    Backdrop {}
    // Gold light lies on the half with the premium rewards.
    Rectangle {
        x: view.width / 2; width: view.width / 2; height: view.height; color: Qt.alpha(Theme.yellow.dark, 0.22)
    }
    SafeColumn {
        id: safe

        ScrollList {
            id: list
            y: header.y + header.height - 14 // The list continues behind the edges of the header and the footer.
            width: Theme.columnWidth
            height: footer.y - y + 14
            orientation: Qt.Vertical
            padding: 90 // The line of the first tier ends in this space.
        }
        Panel {
            id: header
            x: Theme.gapSmall
            y: Theme.currencyBarHeight + Theme.gapSmall
            width: Theme.columnWidth - 2 * x
            height: 150

            Rays { x: ticket.x + ticket.width / 2; y: ticket.y + ticket.height / 2; size: 250; secondsPerTurn: 20 }
            Icon {
                id: ticket; x: 14; y: -6; size: 140; source: "sprites/battlePass/Ticket.svg"; colors: Theme.yellow
            }
            Label {
                x: 170; y: 12; width: close.x - x - Theme.gapSmall; height: 60
                key: "battle_pass.title"; size: Theme.fontTitle; color: Theme.glow; colorEnd: Theme.yellow.main
                alignment: Qt.AlignVCenter
            }
            Label {
                id: seasonEnds
                x: 172; y: 72; width: 190; height: 40
                key: "battle_pass.season_ends"; size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignVCenter
            }
            Countdown {
                id: ending; x: seasonEnds.x + seasonEnds.width + 4; y: seasonEnds.y; height: 46; size: Theme.fontSmall
            }
            CloseButton { id: close; x: header.width - width - Theme.gapSmall; y: Theme.gapSmall }
        }
        Tag {
            x: Theme.columnWidth - premiumHeading.x - width; y: premiumHeading.y
            key: "battle_pass.free"; colors: Theme.blue
        }
        Pressable {
            id: premiumHeading
            x: Theme.columnWidth * 0.75 + 18 - width / 2 // centered above the premium rewards
            y: header.y + header.height - 26
            width: 200
            height: 56

            Tag { anchors.fill: parent; key: "battle_pass.premium"; colors: Theme.yellow }
        }
        Panel {
            id: footer
            x: Theme.gapSmall
            y: safe.height - height - Theme.gapSmall
            width: Theme.columnWidth - 2 * x
            height: 152 + (banner.active ? banner.height + 10 : 0)

            CatchUpBanner { id: banner; x: Theme.gap; y: Theme.gap; width: footer.width - 2 * x }
            Label {
                x: progress.x; y: progress.y - height; width: progress.width; height: 34
                key: "battle_pass.next_tier"; size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignCenter
            }
            BattlePointsBar {
                id: progress
                x: Theme.margin; y: footer.height - 98; width: buy.x - x - Theme.gap; height: 68
            }
            Button {
                id: buy
                x: footer.width - width - 22; y: footer.height - 126; width: 282
                look: Button.Yellow; key: "battle_pass.get_premium"
            }
            // The owner of the premium pass can buy tiers instead.
            Button {
                id: nextTier
                active: false
                x: buy.x
                y: buy.y
                width: buy.width
                look: Button.Green

                Label {
                    x: Theme.gap; y: 6 + nextTier.sunk; width: nextTier.width - 2 * x; height: 32
                    key: "battle_pass.unlock_tier"; size: Theme.fontSmall; alignment: Qt.AlignCenter
                }
                Label {
                    id: price
                    x: Theme.gap; y: 36 + nextTier.sunk; width: nextTier.width - 2 * x; height: 44
                    size: Theme.fontLarge; alignment: Qt.AlignCenter
                }
            }
        }
        Tag { id: hint; x: Theme.margin; width: Theme.pageWidth; height: 76; opacity: 0; colors: Theme.well }
    }

    component Wobble: PropertyTrack { property: "scale"; keys: [0, 1, 0.12, 1.12, 0.26, 0.96, 0.4, 1.06, 0.55, 1] }

    Director {
        id: hinting
        asset: Timeline {
            PropertyTrack { target: hint; property: "opacity"; keys: [0, 0, 0.12, 1, 1.6, 1, 1.9, 0]; resets: true }
            PropertyTrack {
                target: hint; property: "y"
                keys: [0, safe.height / 2, 0.2, safe.height / 2 - 50, 1.9, safe.height / 2 - 90]
            }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Refused" } }
        }
    }
    Director { id: buyWobble; asset: Timeline { Wobble { target: buy } } }
    Director { id: tierWobble; asset: Timeline { Wobble { target: nextTier } } }
}
