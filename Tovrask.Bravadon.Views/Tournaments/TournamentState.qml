import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Battles"
import "../Home"

TournamentStateUiView {
    id: view
    hubUiView: hub
    tournamentHeaderUiView: header
    tournamentSlowInDirector: enter
    battleStartUiDirector: leave

    anchors.fill: parent

    HeaderShade {}

    HubUiView {
        id: hub
        heroDetailsUiView: player
        width: view.width
        height: view.height

        HeroDetails {
            id: player
            x: 14
            y: 14
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
        }
    }
    TournamentHeaderUiView {
        id: header
        opponentPanel: opponent
        width: view.width
        height: 130

        HeroDetails {
            id: opponent
            x: view.width - width - 14
            y: 14
            isMirrored: true
            colors: ({main: "#f4593b", light: "#ffa25e", dark: "#c83a3c"})
        }
    }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: player; property: "y"; keys: [0, -120, 0.35, 20, 0.45, 14] }
            PropertyTrack { target: header; property: "y"; keys: [0.1, -134, 0.45, 6, 0.55, 0] }
        }
    }
    Director {
        id: leave
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: view; property: "opacity"; keys: [0, 1, 0.2, 0] }
        }
    }
}
