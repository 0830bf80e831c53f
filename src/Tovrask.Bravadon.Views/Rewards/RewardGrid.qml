import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A grid of reward cards. It should fill a PhoneColumn.
RewardGridUiView {
    id: grid

    property real headroom: 0 // free height above the cards
    property real footroom: 150 // free height below the cards
    readonly property alias origin: start // the point from which the cards fly in

    characterCardPrefab: CharacterGridCard {}
    currencyCardPrefab: CurrencyGridCard {}
    cardArea: area
    gridTransform: cards
    cardsAppearStartLocator: start
    revealAllButton: reveal
    tapToContinueButton: advance
    itemsFlyAwayTimeline: leave
    skipCooldown: cooldown

    Item { id: start; x: grid.width / 2; y: grid.height }
    TapAnywhere { id: reveal; active: false; key: "reward_grid.reveal_all"; look: Button.Yellow }
    TapAnywhere { id: advance; active: false; key: "reward_grid.continue"; look: Button.Green }
    Item {
        id: area
        anchors { fill: parent; margins: Theme.margin; topMargin: grid.headroom; bottomMargin: grid.footroom }
        Item { id: cards; anchors.centerIn: parent }
    }

    Director { id: cooldown; asset: Timeline { duration: 0.2 } }
    Director {
        id: leave
        asset: Timeline {
            PropertyTrack { target: advance; property: "opacity"; keys: [0, 1, 0.15, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Transition" } }
            SignalTrack { target: grid; Signal { start: 0.45; method: "FireTapToContinueButtonClickedEvent" } }
        }
    }
}
