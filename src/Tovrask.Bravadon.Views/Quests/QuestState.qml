import QtQuick
import Tovrask.Bravadon.Views
import "../BattlePass"
import "../Controls"
import "../Rewards"

QuestStateUiView {
    // The quests decide which pictures are shown. Naming the folders here keeps their bundles open.
    readonly property var pictureFolders: ["sprites/quests/", "sprites/ranks/"]

    cellPrefab: QuestCell {}
    contentHolder: cells
    scrollView: list.area
    emptyNotice: empty
    battlePassButton: pass
    catchUpBanner: banner
    countdownTimerUiView: reset
    collectAnimation: flyer

    anchors.fill: parent

    Backdrop {}
    // With less free space, the camp would be visible between the quests. The bottom bar covers its lower edge.
    Camp { visible: list.spare > 186; anchors.bottomMargin: Theme.bottomBarHeight - 4 + safe.below }
    SafeColumn {
        id: safe

        ScrollColumn {
            id: list
            x: Theme.margin
            y: header.y + header.height
            width: Theme.pageWidth
            height: safe.height - y - Theme.bottomBarHeight - Theme.gapTiny

            Column { id: cells }
            Paragraph { id: empty; active: false; key: "quest.none"; alignment: Qt.AlignHCenter; color: Theme.soft }
        }
        Column {
            id: header
            x: Theme.margin
            y: Theme.subTabsBottom + 16
            spacing: Theme.gapSmall

            BattlePassButton { id: pass; width: Theme.pageWidth; height: 132 }
            CatchUpBanner { id: banner; width: Theme.pageWidth }
            Item {
                width: Theme.pageWidth
                height: 56

                Label {
                    active: reset.active; width: reset.x - Theme.gapSmall; height: 46
                    alignment: Qt.AlignRight | Qt.AlignVCenter; key: "quest.new_in"; color: Theme.soft
                }
                Countdown { id: reset; x: parent.width / 2 + Theme.gap }
            }
        }
        FlyingReward {
            id: flyer
            trailPicture: "sprites/rewards/Sparkle.svg"
            turns: 1
            Icon { anchors.centerIn: parent; size: 100; source: "sprites/currencies/BattlePoint.svg" }
        }
    }
}
