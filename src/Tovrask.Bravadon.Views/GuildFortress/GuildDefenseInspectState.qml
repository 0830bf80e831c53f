import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Avatars"
import "../Controls"
import "../Home"
import "../Synergies"

GuildDefenseInspectStateUiView {
    id: view

    readonly property real shelfTop: view.height - safe.below - 320

    hubUiView: hub
    synergyPanel: synergies
    guildSelectedArtifactVisualizer: artifacts
    closeButton: close
    playerAvatarName: member
    statRowHolder: statistics
    statRow: GuildDefenseStatRowUiView {
        titleText: title
        valueText: value
        width: 216
        height: 116

        Plate { anchors.fill: parent }
        Label {
            id: title; x: 8; y: 8; width: parent.width - 2 * x; height: 36; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignCenter
        }
        Label {
            id: value; x: title.x; y: title.y + title.height; width: title.width; height: 60
            size: Theme.fontTitle; color: Theme.gold; alignment: Qt.AlignCenter
        }
    }
    anchors.fill: parent

    Shade { height: safe.y + 200 }
    SafeArea { id: safe }
    HubUiView {
        id: hub
        championPanelUiView: champions
        heroDetailsUiView: hero
        width: view.width
        height: view.height

        // The cards are hidden, so the area for taps on the board ends at the shelf. The cards would be 146 high.
        ChampionPanel { id: champions; bottomMargin: view.height - view.shelfTop - 146 }
        Shelf { y: view.shelfTop }
        HeroDetails {
            id: hero; x: safe.x + Theme.margin; y: view.shelfTop + 28; width: 104; colors: Theme.player
            name.visible: false
        }
    }
    Item {
        anchors.fill: safe

        PlayerAvatarNameUiView {
            id: member
            playerNameText: name
            avatarView: avatar
            x: Theme.gapSmall
            y: 14

            Plate { id: plate; x: avatar.size / 2; y: (avatar.size - height) / 2; width: 420; height: 76 }
            PlayerAvatar { id: avatar; size: 112 }
            Label {
                id: name; x: avatar.size + Theme.gapSmall; y: plate.y + 2
                width: plate.x + plate.width - x - Theme.gapSmall; height: 68; size: Theme.fontLarge
                alignment: Qt.AlignVCenter
            }
        }
        CloseButton { id: close; x: safe.width - width - Theme.gapTiny; y: 10 }
    }
    SynergyPanel { id: synergies; x: safe.x + Theme.gapSmall; y: view.shelfTop - 82; width: view.width - 2 * x }
    GuildSelectedArtifacts { id: artifacts; x: hero.x + hero.width + 26; y: view.shelfTop + 48; width: view.width - x }
    Row { id: statistics; x: (view.width - width) / 2; y: view.shelfTop + 168; spacing: Theme.gapSmall }
}
