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

    readonly property real listTop: summary.y + summary.height + 100

    anchors.fill: parent

    TournamentBackdrop { anchors.fill: parent }

    // ---- How it ended ----

    component Banner: ResultBanner { y: -22; transformOrigin: Item.Center }

    Banner { id: victory; key: "tournament.victory"; colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"}) }
    Banner { id: defeat; key: "tournament.defeat"; colors: ({main: "#6b5a9e", light: "#a89ad0", dark: "#4b3b78"}) }
    Banner { id: even; key: "draw"; colors: ({main: "#3f9ff2", light: "#bfeaff", dark: "#2a63c8"}) }
    RoundTitle { id: round; x: (view.width - width) / 2; y: 112 }
    Button { id: close; x: view.width - 94; y: 18; width: 80; height: 80; icon: "sprites/symbols/Cross.svg" }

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

    // ---- The round's damage ----

    Item {
        id: summary
        x: 80
        y: 176
        width: 560
        height: expanded.active ? 228 : 60

        ImageComponent { width: parent.width; height: 60; border: 20; source: "sprites/battle/Badge.svg" }

        component Title: LocalizedText {
            x: 80
            width: 400
            height: 58
            alignment: Qt.AlignCenter
            shrinks: true
            font.pixelSize: 28
            font.bold: true
        }
        Title { id: now; key: "detailed_damage.end_of_round" }
        Title { id: before; key: "detailed_damage.previous_battle" }

        component Fold: ButtonComponent {
            property alias turn: arrow.rotation

            width: 560
            height: 60
            pressedAudio: "audio/interface/Button"

            ImageComponent { id: arrow; x: 504; y: 12; width: 36; height: 36; source: "sprites/symbols/Arrow.svg" }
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

    // ---- Who did what ----

    component TabButton: Button {
        property BattleStatsTab tab

        width: 226
        height: 80
        iconSize: 38
        font.pixelSize: 23
        look: tab?.active ? "yellow" : "purple"
    }
    TabButton { id: dealtButton; x: 10; y: view.listTop - 90; tab: dealt; key: "detailed_damage.dealt"; icon: "sprites/symbols/Battle.svg" }
    TabButton { id: receivedButton; x: 247; y: view.listTop - 90; tab: received; key: "detailed_damage.received"; icon: "sprites/symbols/BrokenHeart.svg" }
    TabButton { id: healedButton; x: 484; y: view.listTop - 90; tab: healed; key: "detailed_damage.healed"; icon: "sprites/effects/Heal.svg" }

    BattleStatsTab { id: dealt; y: view.listTop; height: view.height - y; barColors: ({main: "#58a8ff", light: "#d0ecff", dark: "#2f6fd0"}) }
    BattleStatsTab { id: received; y: view.listTop; height: view.height - y; barColors: ({main: "#ff6f61", light: "#ffb199", dark: "#d8434e"}) }
    BattleStatsTab { id: healed; y: view.listTop; height: view.height - y; barColors: ({main: "#7fdc6a", light: "#d4ffb8", dark: "#45a04e"}) }
}
