import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Onboarding"

BattleRewardStateUiView {
    id: view

    championCardPrefab: RewardCard {
        rewardCardBase: champion
        highlightIconsDirector: champion.highlight
        hasDetails: true
        height: champion.height

        ChampionRewardCard { id: champion }
    }
    artifactCardPrefab: RewardCard {
        rewardCardBase: artifact
        height: artifact.height

        ArtifactRewardCard { id: artifact }
    }
    tutorialOverlayUiViewPrefab: BattleRewardTutorial {}
    rewardHolder: cards
    battleRewardTitleText: title
    transitionInTimeline: enter
    transitionOutTimeline: leave
    reRollUiView: again

    anchors.fill: parent

    // Plays the timeline of one card. Before and after the clip, the card shows the first or the last moment.
    component CardTrack: SequenceTrack {
        property alias start: clip.start
        property alias duration: clip.duration

        SequenceClip { id: clip; holdsBefore: true; holdsAfter: true }
    }

    PointerArea { anchors.fill: parent } // Blocks all touches on the board.
    Rectangle {
        id: shade
        y: cards.y - Theme.gapLarge
        width: view.width
        height: view.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Theme.ink, 0) }
            GradientStop { position: 0.25; color: Qt.alpha(Theme.ink, 0.75) }
            GradientStop { position: 1; color: Qt.alpha(Theme.ink, 0.95) }
        }
    }
    // The title and the reroll button lie in the free part of the board's header. The player's hero and artifacts fill
    // the left half of the header, and the wallet is in the right corner.
    SafeArea {
        id: safe

        Label {
            id: title
            x: safe.width / 2 + 32
            y: 62
            width: safe.width - x - Theme.gapSmall
            height: 46
            alignment: Qt.AlignCenter
            size: Theme.fontLarge
            color: Theme.gold
        }
        ReRoll { id: again; x: title.x + (title.width - width) / 2; y: title.y + title.height + 2 }
    }
    Row {
        id: cards
        anchors.horizontalCenter: parent.horizontalCenter
        y: safe.y + safe.height - height - 50 // leaves room for the "Choose" button, which hangs below the chosen card
        spacing: 10
    }

    // ---- Timelines ----

    Director {
        id: enter
        asset: Timeline {
            duration: 1.15
            PropertyTrack { target: shade; property: "opacity"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: title; property: "scale"; keys: [0, 0, 0.2, 1.15, 0.32, 1] }
            PropertyTrack { target: again; property: "scale"; keys: [0.7, 0, 0.9, 1.12, 1, 1] }
            CardTrack { name: "RewardTimelineTrack1"; start: 0.1; duration: 0.8 }
            CardTrack { name: "RewardTimelineTrack2"; start: 0.22; duration: 0.8 }
            CardTrack { name: "RewardTimelineTrack3"; start: 0.34; duration: 0.8 }
        }
    }
    Director {
        id: leave
        asset: Timeline {
            duration: 0.46
            CardTrack { name: "RewardTimelineTrack1"; duration: 0.3 }
            CardTrack { name: "RewardTimelineTrack2"; start: 0.08; duration: 0.3 }
            CardTrack { name: "RewardTimelineTrack3"; start: 0.16; duration: 0.3 }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Transition" } }
        }
    }
}
