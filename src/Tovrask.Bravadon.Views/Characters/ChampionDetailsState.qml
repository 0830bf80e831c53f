import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

ChampionDetailsStateUiView {
    id: view

    property real away: 0 // position of the card: 0 is the middle, 1 is beyond the right edge

    card: card
    swipeGestureRecognizerComponent: pages
    closeScreenButton: close
    previousButton: previous
    nextButton: next
    upgradeButtonUiView: upgrade
    useButton: use
    inUseButton: inUse
    purchaseButton: purchase
    championCountText: count
    championCardSwipeDirector: swipe
    upgradeDirector: upgraded
    abilityFocusDirector: focusing
    abilityDefocusDirector: defocusing
    anchors.fill: parent

    component PageButton: Button { width: 76; icon: "sprites/symbols/Arrow.svg" }

    Backdrop {}
    PhoneColumn {
        id: safe

        SwipeGestureRecognizerComponent {
            id: pages
            y: 156 + safe.spare * 0.45
            width: Theme.phoneWidth
            height: card.height

            ChampionDetailsCard {
                id: card
                x: (pages.width - width) / 2 + view.away * view.width
                rotation: view.away * 10
                isLocked: view.isLocked
                shaking: upgrade.shaking
            }
        }
        LevelUpBurst { id: burst; x: Theme.phoneWidth / 2; y: pages.y + 240 }

        PageButton { id: previous; x: 4; y: pages.y + 256 }
        PageButton {
            id: next
            x: Theme.phoneWidth - width - previous.x
            y: previous.y
            transform: Scale { origin.x: next.width / 2; xScale: -1 }
        }
        CloseButton { id: close; x: Theme.phoneWidth - width - Theme.gapTiny; y: pages.y - 60 }
        Row {
            id: buttons
            anchors.horizontalCenter: parent.horizontalCenter
            y: pages.y + pages.height + Theme.gap
            spacing: Theme.gap

            CharacterUpgradeButton { id: upgrade }
            Button { id: use; width: 320; look: Button.Yellow }
            Button {
                id: inUse; active: false; width: 320; key: "champion_details.in_use"
                icon: "sprites/cards/OnBoard.svg"
            }
            Button { id: purchase; active: false; width: 320; look: Button.Yellow }
        }
        Label {
            id: count
            anchors.horizontalCenter: parent.horizontalCenter
            y: buttons.y + upgrade.height + Theme.gapTiny
            color: Theme.soft
        }

        // The border of this rectangle is so wide that it darkens everything except the ability.
        Rectangle {
            id: darkness

            readonly property real rim: 1700
            readonly property real gap: 8 // around the ability

            visible: opacity > 0
            opacity: 0
            x: (pages.width - card.width) / 2 + card.abilityPlace.x - gap - rim
            y: pages.y + card.abilityPlace.y - gap - rim
            width: card.ability.width + 2 * (gap + rim)
            height: card.ability.height + 2 * (gap + rim)
            color: Theme.clear
            border { width: rim; color: Theme.scrim }
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: card; property: "scale"; keys: [0, 0.8, 0.12, 1.03, 0.2, 1] } }
    }
    // The card leaves on one side, gets its new content, and comes back from the other side.
    Director {
        id: swipe
        asset: Timeline {
            PropertyTrack {
                target: view
                property: "away"
                keys: [0, 0, 0.11, -view.swipeSide, 0.111, view.swipeSide, 0.25, -0.02 * view.swipeSide, 0.32, 0]
                resets: true
            }
            SignalTrack { target: view; Signal { start: 0.11; method: "SignalUpdateViewReceived" } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: upgraded
        asset: Timeline {
            PropertyTrack {
                target: card; property: "scale"; keys: [0, 1, 0.26, 0.96, 0.38, 1.05, 0.55, 1]; resets: true
            }
            PropertyTrack { target: card; property: "flash"; keys: [0, 0, 0.3, 1, 0.6, 0]; resets: true }
            PropertyTrack {
                target: card.level; property: "scale"; keys: [0, 1, 0.3, 1, 0.45, 1.8, 0.9, 1.6, 1.1, 1]
                resets: true
            }
            SequenceTrack { target: burst.director; SequenceClip { duration: 1.3 } }
            // PlayUpgrade in CharacterUpgradeButtonUiView.h contains the same time.
            SignalTrack { target: view; Signal { start: 0.34; method: "SignalUpdateViewReceived" } }
        }
    }
    Director {
        id: focusing
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: darkness; property: "opacity"; keys: [0, 0, 0.3, 1] }
            // The champion speaks in front of the card, so the card hides its own picture of the champion.
            PropertyTrack { target: card.picture; property: "opacity"; keys: [0, 1, 0.3, 0] }
        }
    }
    Director {
        id: defocusing
        asset: Timeline {
            PropertyTrack { target: darkness; property: "opacity"; keys: [0, 1, 0.3, 0] }
            PropertyTrack { target: card.picture; property: "opacity"; keys: [0, 0, 0.3, 1] }
        }
    }
}
