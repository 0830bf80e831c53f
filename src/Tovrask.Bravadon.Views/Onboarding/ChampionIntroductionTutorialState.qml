import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

ChampionIntroductionTutorialStateUiView {
    hasOverlayBackground: true
    championCardTemplate: IntroducedChampion {}
    championsHolder: cards
    anchors.fill: parent

    PhoneColumn {
        id: safe

        Rays { x: Theme.phoneWidth / 2; y: cards.y + 120; size: 1100; opacity: 0.55 }
        Ribbon { id: ribbon; x: (Theme.phoneWidth - width) / 2; y: cards.y - 190; key: "tutorial.your_champions" }
        Row {
            id: cards; x: (Theme.phoneWidth - width) / 2; y: 390 + safe.spare / 2; scale: 0.78
            spacing: Theme.gapSmall
        }
    }
    StateTransitionComponent { defaultIn: TimelineEntry { transition: enter } }
    Director {
        id: enter
        asset: Timeline {
            duration: 1.8 // A dialog opens after this time, so the last card must have landed.

            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.18, 1.08, 0.3, 1] }
            // The sound starts while the last of the three cards appears.
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.75; eventData: "audio/interface/Reward" } }
        }
    }
}
