import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Artifacts"
import "../Controls"
import "../Home"
import "../Onboarding"
import "../PowerLevel"
import "../Rewards"
import "../Synergies"

TournamentStateUiView {
    id: view
    hubUiView: hub
    headerParentTransform: header
    focusModeHeaderParentTransform: roundTitle
    tournamentStandingsParentTransform: score
    worldPlayerHeroButton: playerHero
    worldOpponentHeroButton: opponentHero
    formationsTooltipSettings: decksSettings
    decksUiView: decks
    hintsUiView: hints
    spotlightComponent: spotlight
    championPlaceLimitUiView: limit
    synergyPanelUiView: synergies
    opponentSynergyPanelUiView: opponentSynergies
    artifactPanelUiView: artifacts
    opponentArtifactPanelUiView: opponentArtifacts
    playerPowerLevel: playerPower
    powerMeterTooltipSettings: powerSettings
    tournamentModifiersPanelUiView: rules
    infoButton: info
    infoTooltipSettings: infoSettings
    hubArtifactRewardUiView: recruit
    tournamentSlowInDirector: enter
    battleRewardsInDirector: makeRoom
    battleRewardsOutDirector: returnAll
    battleStartUiDirector: leave
    notEnoughChampionsDirector: call

    anchors.fill: parent

    // The board and the heroes beside it take up the middle, from `headerHeight` down to the player's synergies.
    readonly property real headerHeight: 246
    readonly property real heroY: 14 // TournamentHeader.qml places the opponent's hero at the same height.
    readonly property real rowScale: 0.8 // the scale of the artifacts and of the opponent's synergies
    // the width of each side's artifacts
    readonly property real halfRow: (safe.width - (roundTitle.active ? roundTitle.width : 0) - 3 * Theme.gapSmall) / 2

    component TooltipOnTheRight: TooltipSettingsComponent {
        property real distance: 30 // from the middle of the part that the tooltip explains

        arrowPosition: 2 // on the left of the tooltip
        offset: Qt.point(distance, 0)
        arrowOffset: Qt.point(distance, 0)
    }
    component Hide: PropertyTrack { property: "opacity"; keys: [0, 0] }
    component ShowAgain: PropertyTrack { property: "opacity"; keys: [0, 0, 0.3, 1] }

    Shade { height: safe.y + view.headerHeight + Theme.gapLarge }
    SafeArea { id: safe }

    HubUiView {
        id: hub
        championPanelUiView: champions
        heroDetailsUiView: player
        width: view.width
        height: view.height

        Rectangle { // behind the bottom bar
            y: view.height - champions.bottomMargin
            width: view.width
            height: champions.bottomMargin
            color: Qt.alpha(Theme.ink, 0.75)
        }
        ChampionPanel { id: champions; bottomMargin: Theme.bottomBarHeight + safe.below }
        // These buttons are moved over the heroes in the arena, because the champion panel takes the touches there.
        ButtonComponent { id: playerHero; pressedAudio: "audio/interface/Button" }
        ButtonComponent { id: opponentHero; pressedAudio: "audio/interface/Button" }
        Item {
            x: safe.x
            y: safe.y

            HeroDetails {
                id: player
                x: Theme.gapSmall
                y: view.heroY
                colors: Theme.player

                ArtifactsPanel { id: artifacts; y: 110; width: view.halfRow / scale; scale: view.rowScale }
                PowerLevel { id: playerPower; y: 170; TooltipOnTheRight { id: powerSettings; distance: 48 } }
            }
        }
    }
    Item {
        anchors.fill: safe

        SceneObject { id: header; width: safe.width; height: safe.height }
        SceneObject {
            id: opponentRows

            ArtifactsPanel {
                id: opponentArtifacts
                x: header.width - Theme.gapSmall - view.halfRow
                y: view.heroY + artifacts.y
                width: view.halfRow / scale
                scale: view.rowScale
            }
            // The rows of artifacts become shorter to make room for this title.
            SceneObject { id: roundTitle; active: false; x: (header.width - width) / 2; y: 120; width: 200; height: 56 }
            // The opponent's synergies are between the two power levels.
            SynergyPanel {
                id: opponentSynergies
                x: player.x + playerPower.width + 8
                y: 180
                width: (header.width - 2 * x) / scale
                scale: view.rowScale
                transformOrigin: Item.TopLeft
                clip: true

                Rectangle {
                    visible: opponentSynergies.count > 0
                    width: Math.min(parent.width, opponentSynergies.contentWidth)
                    height: parent.height
                    z: -1
                    radius: Theme.gap
                    color: Qt.alpha(Theme.enemy.dark, 0.45)
                }
            }
        }
    }

    // The info button, the score and the extra rules are below the heroes, on both sides of the board.
    SymbolButton {
        id: info
        x: safe.x - 2
        y: rules.y - above
        symbol: "sprites/symbols/Info.svg"

        TooltipOnTheRight { id: infoSettings }
    }
    SceneObject { id: score; x: safe.x + Theme.gapTiny; y: info.y + info.height + 4; width: 76; height: 48 }
    TournamentModifiersPanel {
        id: rules; width: 62; x: safe.x + safe.width - width - Theme.gapTiny; y: view.height / 2 - 180
    }

    SynergyPanel {
        id: synergies

        // True while the cards of a reward need the panel's place. The panel then moves to the place of the opponent's
        // synergies.
        property bool isLifted

        x: limit.x + limit.width + 8
        y: isLifted ? safe.y + opponentSynergies.y : limit.y - Theme.gapSmall
        width: (view.width - x) / scale
        scale: isLifted ? view.rowScale : 1
        transformOrigin: Item.TopLeft
    }
    ArmyDecks {
        id: decks
        x: safe.x + Theme.gapTiny
        y: limit.y - height - 56 // leaves room for the note above `limit`
        scale: champions.isFilterOpen ? 0 : 1

        TooltipOnTheRight { id: decksSettings }
    }
    BattleHubHints {
        id: hints; x: decks.active ? decks.x + decks.width + Theme.gapSmall : limit.x
        y: limit.y + limit.notesTop - height
    }
    Spotlight { id: spotlight }
    ChampionPlaceLimit { id: limit; x: safe.x + Theme.gapSmall; y: champions.cardsTop - height - 10 }

    HubArtifactReward { id: recruit; x: limit.x + limit.width / 2; y: limit.y + 24 }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: player; property: "y"; keys: [0, -300, 0.35, view.heroY + 6, 0.45, view.heroY] }
            PropertyTrack { target: header; property: "y"; keys: [0, -300, 0.1, -300, 0.45, 6, 0.55, 0] }
            PropertyTrack { target: opponentRows; property: "y"; keys: [0, -300, 0.1, -300, 0.45, 6, 0.55, 0] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0, 0.3, 0, 0.5, 1] }
            PropertyTrack { target: synergies; property: "opacity"; keys: [0, 0, 0.9, 0, 1.1, 1] }
            PropertyTrack { target: limit; property: "opacity"; keys: [0, 0, 0.9, 0, 1.1, 1] }
            PropertyTrack { target: rules; property: "opacity"; keys: [0, 0, 0.9, 0, 1.1, 1] }
        }
    }
    Director {
        id: makeRoom
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: player; property: "y"; keys: [0, -300, 0.35, view.heroY + 6, 0.45, view.heroY] }
            PropertyTrack { target: synergies; property: "opacity"; keys: [0, 0, 0.3, 0, 0.5, 1] }
            PropertyTrack { target: synergies; property: "isLifted"; keys: [0, 1] }
            PropertyTrack { target: opponentRows; property: "y"; keys: [0, -400] }
            Hide { target: champions }
            Hide { target: decks }
            Hide { target: info }
            Hide { target: limit }
            Hide { target: rules }
        }
    }
    Director {
        id: returnAll
        asset: Timeline {
            PropertyTrack { target: synergies; property: "isLifted"; keys: [0, 0] }
            PropertyTrack { target: header; property: "y"; keys: [0, -300, 0.35, 6, 0.45, 0] }
            PropertyTrack { target: opponentRows; property: "y"; keys: [0, -300, 0.35, 6, 0.45, 0] }
            ShowAgain { target: champions }
            ShowAgain { target: decks }
            ShowAgain { target: info }
            ShowAgain { target: limit }
            ShowAgain { target: rules }
        }
    }
    Director {
        id: leave
        endMode: Director.Hold
        asset: Timeline { PropertyTrack { target: view; property: "opacity"; keys: [0, 1, 0.2, 0] } }
    }
    Director {
        id: call
        asset: Timeline {
            PropertyTrack {
                target: limit.counterPlate; property: "scale"
                keys: [0, 1, 0.12, 1.5, 0.3, 1.3, 0.45, 1.5, 0.6, 1.3, 1.2, 1.3, 1.4, 1]
            }
        }
    }
}
