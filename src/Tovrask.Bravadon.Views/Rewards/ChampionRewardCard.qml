import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Armies"
import "../Controls"
import "../Synergies"

ChampionRewardUiView {
    id: card

    // Played while the card is selected. Shakes the icons of the champion's class and origin.
    readonly property alias highlight: wobble

    championCardInstanceUiView: picture
    cardNameText: name
    cardsReceivedText: count
    synergyPrefab: Synergy { disabledAlphaValue: 1 }
    synergyHolder: synergies
    synergyRow: row
    progressBar: progress
    currencyReward: coins
    staminaReward: strength
    currencyText: amount
    introTimeline: enter
    outroTimeline: leave

    width: 224
    height: 226

    component Shake: GroupTrack {
        id: shake

        required property Item icon
        property real start: 0 // in seconds

        PropertyTrack {
            target: shake.icon; property: "scale"; resets: true
            keys: [shake.start, 1, shake.start + 0.15, 1.35, shake.start + 0.3, 1]
        }
        PropertyTrack {
            target: shake.icon; property: "rotation"; resets: true
            keys: [shake.start, 0, shake.start + 0.1, -14, shake.start + 0.25, 12, shake.start + 0.4, 0]
        }
    }

    Panel { anchors.fill: parent }
    ChampionCardPicture { id: picture; x: 14; y: -8; scale: 1.1; transformOrigin: Item.TopLeft }
    Label { id: count; x: 134; y: 76; width: 80; alignment: Qt.AlignHCenter }
    // Some rewards are coins or stamina instead of cards.
    Icon { id: coins; x: amount.x + (amount.width - size) / 2; y: 62; size: 52; source: "sprites/currencies/Gold.svg" }
    Icon { id: strength; x: coins.x; y: coins.y; size: coins.size; source: "sprites/cards/StaminaFull.svg" }
    Label { id: amount; x: count.x; y: 106; width: count.width; alignment: Qt.AlignHCenter }
    Label {
        id: name
        x: 14
        y: synergies.active ? 126 : progress.active ? 134 : 152
        width: card.width - 2 * x
        alignment: Qt.AlignHCenter
        size: Theme.fontSmall
    }
    SceneObject {
        id: synergies
        x: card.width / 2
        y: 160
        scale: 0.68

        Row { id: row; x: -width / 2; spacing: 40 }
    }
    CardProgress { id: progress; x: (card.width - width) / 2; y: 172 }

    Director {
        id: enter
        asset: Timeline {
            PropertyTrack { target: card; property: "y"; keys: [0, 420, 0.24, -18, 0.34, 0] }
            PropertyTrack { target: card; property: "rotation"; keys: [0, -9, 0.24, 3, 0.34, 0] }
            PropertyTrack { target: count; property: "scale"; keys: [0.34, 1, 0.44, 1.3, 0.6, 1] }
            SequenceTrack { target: progress.filling; SequenceClip { start: 0.3; duration: 0.7; holdsAfter: true } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.1; eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: wobble
        endMode: Director.Loop
        asset: Timeline {
            duration: 1.4
            Shake { icon: picture.classPicture }
            Shake { icon: picture.originPicture; start: 0.15 }
        }
    }
    Director {
        id: leave
        asset: Timeline { PropertyTrack { target: card; property: "y"; keys: [0, 0, 0.1, -20, 0.3, 420] } }
    }
}
