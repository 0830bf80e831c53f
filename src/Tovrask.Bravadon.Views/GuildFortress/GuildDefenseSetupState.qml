import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"
import "../Home"
import "../Synergies"

GuildDefenseSetupStateUiView {
    id: view

    hubUiView: hub
    championPlaceLimitUiView: limit
    synergyPanel: synergies
    guildSelectedArtifactVisualizer: artifacts
    closeButton: close
    saveButton: save
    disabledSaveButton: incomplete
    anchors.fill: parent

    Shade { height: safe.y + 230 }
    SafeArea { id: safe }
    HubUiView {
        id: hub
        championPanelUiView: champions
        heroDetailsUiView: player
        width: view.width
        height: view.height

        // the ground below the cards, where the save button is
        Rectangle {
            y: view.height - champions.bottomMargin
            width: view.width
            height: champions.bottomMargin
            color: Qt.alpha(Theme.ink, 0.75)
        }
        ChampionPanel { id: champions; bottomMargin: safe.below + safe.height - save.y + Theme.gap }
        HeroDetails {
            id: player; x: safe.x + Theme.gapSmall; y: safe.y + 14; colors: Theme.player; name.visible: false
        }
    }
    Item { // This part of the safe area is in front of the cards.
        anchors.fill: safe

        Ribbon { x: (safe.width - width) / 2; y: 12; width: 420; key: "fortress.my_defense" }
        CloseButton { id: close; x: safe.width - width - Theme.gapTiny; y: 10 }
        GuildSelectedArtifacts { id: artifacts; x: Theme.gapSmall; y: 130; width: safe.width - 2 * x }
        Button {
            id: save; active: false; x: (safe.width - width) / 2; y: safe.height - height - Theme.gapSmall
            width: 380; look: Button.Yellow; key: "fortress.save"
        }
        Button {
            id: incomplete; anchors.fill: save; look: Button.Grey; key: save.key
            pressedAudio: "audio/interface/Refused"
        }
    }
    SynergyPanel { id: synergies; x: limit.x + limit.width + 8; y: limit.y - Theme.gapSmall; width: view.width - x }
    ChampionPlaceLimit { id: limit; x: safe.x + Theme.gapSmall; y: champions.cardsTop - height - 10 }
}
