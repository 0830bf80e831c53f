import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../BattlePass"
import "../Controls"
import "../Events"
import "../GameModes"
import "../Profile"
import "../RankedMode"
import "../Social"
import "../TokenShop"

HomeStateUiView {
    id: view

    readonly property real edge: 14 // distance to the left and right edge of the safe area
    readonly property real shelfTop: champions.cardsTop - Theme.gapSmall
    property real arrival: 1 // While this value runs from 0 to 1, the entries move in from the sides.

    hubUiView: hub
    eventsEntryPointUiView: events
    tokenShopEntryPoint: tokenShop
    gameModeSelectionUiView: modes
    playerProfileEntryPoint: profilePlace
    battlePassButton: battlePass
    catchUpBanner: banner
    rankedNotification: season
    leagueText: ribbon.label
    heroButton: hero
    heroButtonFeedbackDirector: nudge
    flagParent: flags
    albumCollectionEntryPoint: album
    hallOfFameEntryPoint: fame
    socialEntryPoint: friends

    anchors.fill: parent

    Shelf {
        y: safe.y + view.shelfTop

        // The shadow above the shelf.
        Rectangle {
            y: -height
            width: parent.width
            height: 60
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.ink, 0) }
                GradientStop { position: 1; color: Qt.alpha(Theme.ink, 0.5) }
            }
        }
    }
    SafeArea {
        id: safe

        SceneObject {
            id: flags; x: ribbon.x + 14; y: ribbon.y + 56; width: ribbon.width - 28; height: view.shelfTop - y
        }
        Ribbon {
            id: ribbon; x: (safe.width - width) / 2; y: 192 + safe.spare * 0.2; width: 440
            colors: modes.isRanked ? Theme.red : Theme.purple
        }
        // This button is invisible. It lies in front of the hero in the arena.
        ButtonComponent {
            id: hero
            x: (safe.width - width) / 2
            y: safe.height / 2 - 290
            width: 320
            height: 330 // leaves room for the open champion filter
            pressedAudio: "audio/interface/Button"
            pressedTimeline: nudge
        }

        ProfileEntry {
            id: profilePlace
            x: leftEntries.x
            y: Theme.currencyBarHeight
            width: 112
            height: 112
        }
        BattlePassButton {
            id: battlePass
            x: (safe.width - width) / 2
            y: Theme.currencyBarHeight + 8
            width: 380
            height: 96
            opacity: view.arrival
        }

        // Temporary entries.
        Column {
            id: leftEntries
            x: view.edge - 200 * (1 - view.arrival)
            y: ribbon.y + 8
            spacing: Theme.gapSmall
            z: 1 // The entries' speech bubbles must cover the items beside them.

            EventsEntryPoint { id: events }
            TokenShopEntryPoint { id: tokenShop }
        }

        // Permanent entries.
        Column {
            x: safe.width - width - leftEntries.x
            y: leftEntries.y
            spacing: Theme.gapSmall

            SocialEntry { id: friends }
            HomeEntry { id: album; icon: "sprites/home/Album.svg"; key: "home.album"; colors: Theme.blue }
            HomeEntry { id: fame; icon: "sprites/home/Trophy.svg"; key: "hall_of_fame.title" }
        }

        CatchUpBanner {
            id: banner
            x: safe.width - width - leftEntries.x
            y: view.shelfTop - height - Theme.gap
            width: 330
            height: 84
        }

        HubUiView {
            id: hub
            championPanelUiView: champions
            heroDetailsUiView: player
            heroRewardTargetTransform: portrait
            anchors.fill: parent

            HeroDetails {
                id: player
                x: view.edge - 340 * (1 - view.arrival)
                y: view.shelfTop - height - Theme.gapSmall
                colors: Theme.player
                name { x: 122; y: 102 - player.name.height } // below the podium
            }
            // Cards of heroes fly to this place.
            SceneObject { id: portrait; x: view.edge; y: player.y; width: player.height; height: player.height }
            ChampionPanel {
                id: champions; bottomMargin: 254; topMargin: Theme.gapSmall; isShaded: false; hasBoard: false
                hasFilterBelow: true
            }
        }
        // The notification appears in front of the hero's podium.
        RankedNotification {
            id: season; x: (safe.width - width) / 2; y: view.shelfTop - height - 64
        }
        // To the left, there is room for the champion filter's button.
        GameModeSelection {
            id: modes; x: (safe.width - width) / 2 + 56; y: safe.height - champions.bottomMargin + Theme.gapSmall
        }
    }

    Director {
        id: nudge
        asset: Timeline {
            // The view sets the target: the hero's figure in the arena.
            PropertyTrack {
                name: "targetTransform"; property: "scale"; keys: [0, 1, 0.06, 0.92, 0.18, 1.04, 0.26, 1]
                resets: true
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: view; property: "arrival"; keys: [0, 0, 0.15, 0, 0.4, 1.03, 0.5, 1] }
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 0, 0.4, 1.08, 0.5, 1] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0, 0.1, 0, 0.4, 1] }
        }
    }
}
