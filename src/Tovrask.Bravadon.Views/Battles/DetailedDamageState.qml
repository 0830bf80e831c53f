import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Tournaments"

DetailedDamageStateUiView {
    id: view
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

    readonly property real listTop: summary.y + summary.height + 116

    anchors.fill: parent

    Backdrop {}

    PhoneColumn {
        id: safe

        // ---- Result ----

        ResultBanner { id: victory; y: -22; key: "tournament.victory"; colors: Theme.red }
        ResultBanner { id: defeat; y: -22; key: "tournament.defeat"; colors: Theme.grey }
        ResultBanner { id: even; y: -22; key: "draw"; colors: Theme.blue }
        RoundTitle { id: round; x: (Theme.phoneWidth - width) / 2; y: 112 }

        // ---- The round's damage ----

        Item {
            id: summary
            x: 80
            y: 176
            width: 560
            height: expanded.active ? 244 : 60

            Plate { width: parent.width; height: 60 }

            component Title: Label {
                x: 80
                width: 400
                height: 54
                alignment: Qt.AlignCenter
            }
            Title { id: now; key: "detailed_damage.end_of_round" }
            Title { id: before; key: "detailed_damage.previous_battle" }

            component Fold: ButtonComponent {
                property alias turn: arrow.rotation

                width: 560
                height: 60
                pressedAudio: "audio/interface/Button"

                ImageComponent { id: arrow; x: 504; y: 9; width: 36; height: 36; source: "sprites/symbols/Arrow.svg" }
            }
            SceneObject { id: collapsed; width: parent.width; height: 60; Fold { id: expand; turn: -90 } }
            SceneObject {
                id: expanded
                width: parent.width
                height: parent.height

                EndOfRoundStats { id: details; y: 58 }
                Fold { id: collapse; height: expanded.height; turn: 90 }
            }
        }

        // ---- Statistics ----

        Well {
            x: 10
            y: view.listTop - height - Theme.gapSmall
            width: parent.width - 2 * x
            height: 88

            Row {
                x: 5
                y: 3

                Tab {
                    id: dealtButton; width: 230; isChosen: dealt.active; key: "detailed_damage.dealt"
                    icon: "sprites/symbols/Battle.svg"
                }
                Tab {
                    id: receivedButton; width: 230; isChosen: received.active; key: "detailed_damage.received"
                    icon: "sprites/symbols/BrokenHeart.svg"
                }
                Tab {
                    id: healedButton; width: 230; isChosen: healed.active; key: "detailed_damage.healed"
                    icon: "sprites/effects/Heal.svg"
                }
            }
        }

        BattleStatsTab { id: dealt; firstCells: 5; y: view.listTop; height: safe.height - y; barColors: Theme.blue }
        BattleStatsTab { id: received; y: view.listTop; height: safe.height - y; barColors: Theme.red }
        BattleStatsTab { id: healed; y: view.listTop; height: safe.height - y; barColors: Theme.green }
    }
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
