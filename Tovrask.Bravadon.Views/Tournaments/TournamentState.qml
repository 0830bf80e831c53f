import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Artifacts"
import "../Battles"
import "../Home"
import "../PowerLevel"
import "../Rewards"
import "../Synergies"

TournamentStateUiView {
    id: view
    hubUiView: hub
    tournamentHeaderUiView: header
    decksUiView: decks
    championPlaceLimitUiView: limit
    synergyPanelUiView: synergies
    opponentSynergyPanelUiView: opponentSynergies
    artifactPanelUiView: artifacts
    opponentArtifactPanelUiView: opponentArtifacts
    playerPowerLevel: playerPower
    opponentPowerLevel: opponentPower
    powerMeterTooltipSettings: powerSettings
    tournamentModifiersPanelUiView: rules
    infoButton: info
    infoTooltipSettings: infoSettings
    hubRewardAnimationUiView: winnings
    tournamentSlowInDirector: enter
    battleRewardsInDirector: makeRoom
    battleRewardsOutDirector: returnAll
    battleStartUiDirector: leave
    notEnoughChampionsDirector: call

    anchors.fill: parent

    component SymbolButton: ButtonComponent {
        property alias symbol: image.source

        width: 52
        height: 52
        pressedAudio: "audio/interface/Button"

        ImageComponent { id: image; anchors.fill: parent }
    }

    HeaderShade { id: shade }

    HubUiView {
        id: hub
        championPanelUiView: champions
        heroDetailsUiView: player
        width: view.width
        height: view.height

        Rectangle {
            y: view.height - champions.bottomMargin
            width: view.width
            height: champions.bottomMargin
            color: "#c033164f"
        }
        ChampionPanel { id: champions; bottomMargin: 124 }
        HeroDetails {
            id: player
            leavesRoom: true
            x: 14
            y: 14
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})

            PowerLevel {
                id: playerPower
                y: 108

                TooltipSettingsComponent { id: powerSettings; arrowPosition: 2; offset: "48,0"; arrowOffset: "48,0" }
            }
            ArtifactsPanel {
                id: artifacts
                x: 120
                y: player.isCompact ? 62 : 46
                width: 168 / scale
                scale: player.isCompact ? 0.72 : 0.84
                transformOrigin: Item.TopLeft
            }
        }
    }
    TournamentHeaderUiView {
        id: header
        opponentPanel: opponent
        leaderboardsButton: standings
        optionsButton: options
        width: view.width
        height: 130

        HeroDetails {
            id: opponent
            leavesRoom: true
            x: view.width - width - 14
            y: 14
            isMirrored: true
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})

            PowerLevel { id: opponentPower; x: parent.width - width; y: 108 }
            ArtifactsPanel {
                id: opponentArtifacts
                x: 26
                y: opponent.isCompact ? 62 : 46
                width: 168 / scale
                scale: opponent.isCompact ? 0.72 : 0.84
                transformOrigin: Item.TopLeft
            }
        }
        SymbolButton {
            id: info
            x: 318
            y: 54
            symbol: "sprites/symbols/Info.svg"

            TooltipSettingsComponent { id: infoSettings; arrowPosition: 0; offset: "0,-26"; arrowOffset: "0,-26" }
        }
        SymbolButton { id: standings; x: 318; y: 2; symbol: "sprites/symbols/Podium.svg" }
        SymbolButton { id: options; x: view.width - 62; y: 182; symbol: "sprites/symbols/Options.svg" }
        // Between the heroes.
        Item {
            x: 204
            y: 126
            width: 302
            height: 62
            clip: true

            SynergyPanel { id: opponentSynergies; width: parent.width / scale; scale: 0.74; transformOrigin: Item.TopLeft }
        }
    }

    SynergyPanel { id: synergies; x: 140; y: champions.cardsTop - 74; width: view.width - x }
    ArmyDecks { id: decks; x: view.width - width - 8; y: view.height - 110 }
    ChampionPlaceLimit { id: limit; x: 12; y: champions.cardsTop - 62; transformOrigin: Item.Left }

    TournamentModifiersPanel { id: rules; x: view.width - 66; y: 236 }

    HubRewardAnimation { id: winnings; anchors.fill: parent }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: player; property: "y"; keys: [0, -130, 0.35, 20, 0.45, 14] }
            PropertyTrack { target: header; property: "y"; keys: [0, -220, 0.1, -220, 0.45, 6, 0.55, 0] }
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
            PropertyTrack { target: player; property: "y"; keys: [0, -130, 0.35, 20, 0.45, 14] }
            PropertyTrack { target: synergies; property: "opacity"; keys: [0, 0, 0.3, 0, 0.5, 1] }
            PropertyTrack { target: header; property: "y"; keys: [0, -300] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0] }
            PropertyTrack { target: decks; property: "opacity"; keys: [0, 0] }
            PropertyTrack { target: limit; property: "opacity"; keys: [0, 0] }
            PropertyTrack { target: rules; property: "opacity"; keys: [0, 0] }
        }
    }
    Director {
        id: returnAll
        asset: Timeline {
            PropertyTrack { target: header; property: "y"; keys: [0, -300, 0.35, 6, 0.45, 0] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0, 0.3, 1] }
            PropertyTrack { target: decks; property: "opacity"; keys: [0, 0, 0.3, 1] }
            PropertyTrack { target: limit; property: "opacity"; keys: [0, 0, 0.3, 1] }
            PropertyTrack { target: rules; property: "opacity"; keys: [0, 0, 0.3, 1] }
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
            PropertyTrack { target: limit; property: "scale"; keys: [0, 1, 0.12, 1.5, 0.3, 1.3, 0.45, 1.5, 0.6, 1.3, 1.2, 1.3, 1.4, 1] }
        }
    }
}
