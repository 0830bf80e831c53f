import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tournaments"

DetailedDamageStateUiView {
    battleNumber: round
    closeButton: close
    openRoundStatsButton: expand
    collapseRoundStatsButton: collapse
    collapsedEndOfRoundStats: collapsed
    expandedEndOfRoundStats: expanded
    endOfRoundText: now
    previousBattleText: before
    damageDetails: details
    dealtDamageTabButton: dealtButton
    receivedDamageTabButton: receivedButton
    healingDoneTabButton: healedButton
    dealtDamageTab: dealt
    receivedDamageTab: received
    healingDoneTab: healed
    playerWonDirector: won
    playerLostDirector: lost
    playerDrawDirector: draw

    anchors.fill: parent

    Backdrop {}

    PhoneColumn {
        // ---- Result ----

        // The animations below shrink these banners. Then their upper edges are inside the screen.
        component Banner: ResultBanner { y: -22 }
        Banner { id: victory; key: "tournament.victory"; colors: Theme.red }
        Banner { id: defeat; key: "tournament.defeat"; colors: Theme.grey }
        Banner { id: even; key: "draw"; colors: Theme.blue }
        RoundTitle { id: round; x: (Theme.phoneWidth - width) / 2; y: 112 }

        // ---- The round's damage ----

        Item {
            id: summary
            x: (Theme.phoneWidth - width) / 2
            y: 176
            width: details.width
            height: expanded.active ? details.y + details.height : bar.height

            Plate { id: bar; width: parent.width; height: 60 }

            component Title: Label {
                x: 80
                width: parent.width - 2 * x
                height: 54
                alignment: Qt.AlignCenter
            }
            // Only one of these titles is active.
            Title { id: now; key: "detailed_damage.end_of_round" }
            Title { id: before; key: "detailed_damage.previous_battle" }

            component Fold: ButtonComponent {
                property alias turn: arrow.rotation

                anchors.fill: parent
                pressedAudio: "audio/interface/Button"

                Icon {
                    id: arrow; x: parent.width - width - Theme.gap; y: 9; size: 36; source: "sprites/symbols/Arrow.svg"
                }
            }
            SceneObject { id: collapsed; anchors.fill: parent; Fold { id: expand; turn: -90 } }
            SceneObject {
                id: expanded
                anchors.fill: parent

                EndOfRoundStats { id: details; y: bar.height - 2 }
                Fold { id: collapse; turn: 90 }
            }
        }

        // ---- Statistics ----

        Well {
            id: tabs
            x: 10
            y: summary.y + summary.height + 16
            width: parent.width - 2 * x
            height: 88

            Row {
                id: tabRow

                readonly property real tabWidth: (tabs.width - 2 * x) / 3

                x: 5
                y: 3

                Tab {
                    id: dealtButton; width: tabRow.tabWidth; isChosen: dealt.active
                    key: "detailed_damage.dealt"; icon: "sprites/symbols/Battle.svg"
                }
                Tab {
                    id: receivedButton; width: tabRow.tabWidth; isChosen: received.active
                    key: "detailed_damage.received"; icon: "sprites/symbols/BrokenHeart.svg"
                }
                Tab {
                    id: healedButton; width: tabRow.tabWidth; isChosen: healed.active
                    key: "detailed_damage.healed"; icon: "sprites/effects/Heal.svg"
                }
            }
        }

        Item {
            y: tabs.y + tabs.height + Theme.gapSmall
            width: parent.width
            height: parent.height - y

            BattleStatsTab { id: dealt; firstCells: 5; barColors: Theme.blue }
            BattleStatsTab { id: received; barColors: Theme.red }
            BattleStatsTab { id: healed; barColors: Theme.green }
        }
    }
    // On a tablet, this button is further to the right than everything in the column.
    SafeArea { CloseButton { id: close; x: parent.width - width - Theme.gapTiny; y: Theme.gapTiny } }

    // ---- Animations ----

    component Entrance: GroupTrack {
        id: entrance

        required property Item banner
        required property Item number

        PropertyTrack { target: entrance.banner; property: "opacity"; keys: [0, 0, 0.08, 1] }
        PropertyTrack { target: entrance.banner; property: "scale"; keys: [0, 1.3, 0.2, 0.56, 0.32, 0.66, 0.42, 0.62] }
        PropertyTrack { target: entrance.number; property: "scale"; keys: [0.15, 0, 0.35, 1.2, 0.5, 1] }
    }
    Director { id: won; asset: Timeline { Entrance { banner: victory; number: round } } }
    Director { id: lost; asset: Timeline { Entrance { banner: defeat; number: round } } }
    Director { id: draw; asset: Timeline { Entrance { banner: even; number: round } } }
}
