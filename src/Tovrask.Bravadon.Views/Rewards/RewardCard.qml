import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// The frame of a card that can be chosen. The children are the card's face.
BattleRewardCardUiView {
    id: card

    property bool hasDetails: false
    // Rises from 0 to 1 after a tap on the card. Below 1, another tap may be an accident and does not claim the card.
    property real sureness: 0
    readonly property real hintTop: height - 18 // "Choose" hangs over the lower edge of the card.
    default property alias face: holder.data

    selectRewardButton: select
    claimRewardButton: claim
    detailsRewardButton: details
    selectCard: selected
    deselectCard: deselected
    claimCooldown: cooldown
    highlightIconsDirector: helping

    width: 224

    Item {
        id: lifted
        width: card.width
        height: card.height

        ImageComponent {
            id: glow
            anchors { fill: parent; margins: -9 }
            opacity: 0
            border: 40
            source: "sprites/shared/Panel.svg"
            colors: Theme.yellow
        }
        Item { id: holder; anchors.fill: parent }
        StarBurst { id: stars; x: parent.width / 2; y: parent.height / 2 }
        Icon { // an arrow that hops if the reward helps the army
            id: help; x: card.width - 44; y: -30; size: 50; opacity: 0; source: "sprites/cards/Upgrade.svg"
            transform: Translate { id: hop }
        }
    }
    ButtonComponent { id: select; width: card.width; height: card.height }
    // Claims the selected card. At first, only a tap on "Choose" works. A little later, a second tap on the card works,
    // too.
    ButtonComponent {
        id: claim
        y: card.sureness < 1 ? card.hintTop : 0
        width: card.width
        height: hint.y + hint.height
        clickedAudio: "audio/interface/Button"

        Tag {
            id: hint; x: (card.width - width) / 2; y: card.hintTop - claim.y; width: 180; height: 60
            colors: Theme.green; key: "reward.choose"
        }
    }
    ButtonComponent {
        id: details
        active: card.hasDetails
        x: card.width - 58
        y: 14
        width: 46
        height: 46
        opacity: isInteractable ? 1 : 0
        pressedAudio: "audio/interface/Button"

        ImageComponent { anchors.fill: parent; source: "sprites/symbols/Info.svg" }
    }

    Director {
        id: selected
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: lifted; property: "y"; keys: [0, 0, 0.1, -20, 0.2, -8] }
            PropertyTrack { target: lifted; property: "scale"; keys: [0, 1, 0.1, 1.07, 0.2, 1] }
            PropertyTrack { target: glow; property: "opacity"; keys: [0, 0, 0.08, 1] }
            PropertyTrack { target: hint; property: "scale"; keys: [0, 0, 0.14, 1.1, 0.22, 1] }
            ControlTrack { target: stars; ControlClip { duration: 0.7 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/PickUp" } }
        }
    }
    Director {
        id: cooldown
        endMode: Director.Hold
        asset: Timeline { PropertyTrack { target: card; property: "sureness"; keys: [0, 0, 1, 1] } }
    }
    Director {
        id: deselected
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: lifted; property: "y"; keys: [0, -8, 0.12, 0] }
            PropertyTrack { target: glow; property: "opacity"; keys: [0, 1, 0.12, 0] }
        }
    }
    Director {
        id: helping
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: help; property: "opacity"; keys: [0, 1]; resets: true }
            PropertyTrack { target: hop; property: "y"; keys: [0, 0, 0.3, -12, 0.6, 0] }
        }
    }
}
