import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Effects"
import "../Figures"

TournamentRewardStateUiView {
    id: view
    headerPlace: header
    rewardTitle: title
    placementText: placement
    playerHero: hero
    victory: triumph
    rewardPanel: reward
    coinsAwardedText: reward.count
    artifactSpots: artifacts
    artifactUiViewPrefab: artifact
    artifactTimelines: meltings
    continueButton: advance
    victoryDefeatShieldPanel: shields
    trophiesPanel: trophies
    rankTrophiesAwardedText: trophies.count
    standingsPanel: standings
    standingsWinsText: wins
    standingsLossesText: losses
    guildCrownsTournamentRewardUiView: crowns
    placementTimeline: enter
    artifactsMeltdownTimeline: standard
    artifactMeltdownTimelineBookmark: bookmarks
    simpleFlowTimeline: simple
    victoryDefeatStandingsTimeline: score
    screenTransitionTimeline: leave

    readonly property real middle: safe.height * 0.58 // where the hero stands
    readonly property real heroScale: 2.5

    anchors.fill: parent

    // The picture and the amount of a reward.
    component Prize: SceneObject {
        id: prize

        property alias source: picture.source
        readonly property alias picture: picture
        readonly property alias count: count

        active: false
        width: 326
        height: 124

        Panel { anchors.fill: parent }
        Icon { id: picture; x: 24; y: 10; size: 96 }
        Label {
            id: count; x: 124; width: prize.width - x - Theme.gap; height: prize.height - Theme.panelEdge
            alignment: Qt.AlignCenter; size: Theme.fontHuge
        }
    }
    component Score: Label { height: parent.height - Theme.panelEdge; alignment: Qt.AlignCenter; size: Theme.fontHuge }
    component Shield: ImageComponent {
        id: shield

        property bool hasWon

        width: 112
        height: 130
        source: "sprites/battle/DuelShield.svg"
        colors: hasWon ? Theme.green : Theme.red

        Icon { x: 28; y: 32; source: shield.hasWon ? "sprites/battle/Crown.svg" : "sprites/symbols/BrokenHeart.svg" }
    }

    Backdrop {}

    PhoneColumn {
        id: safe

        // ---- The hero, in the light ----

        SceneObject {
            id: triumph
            x: Theme.phoneWidth / 2
            y: view.middle - 150

            Rays { id: rays; size: 1040 }
            Cheer { rig: hero; playsWhenEnabled: true }
        }
        SceneObject { // A player who did not win stands calmly in a softer light.
            active: !triumph.active
            x: triumph.x
            y: triumph.y

            Rays { size: 980; opacity: 0.55; tint: Theme.glow }
            Director {
                playsWhenEnabled: true
                endMode: Director.Loop
                asset: Timeline {
                    PropertyTrack { target: hero.whole; property: "squash"; keys: [0, 1, 0.7, 0.96, 1.4, 1] }
                }
            }
        }
        ImageComponent {
            id: podium
            x: (Theme.phoneWidth - width) / 2
            y: view.middle - 56
            width: 440
            height: 205
            source: "sprites/arenas/Podium.svg"
            colors: Theme.wood
        }
        Item {
            x: (Theme.phoneWidth - hero.width) / 2
            y: view.middle - 120

            Rig { id: hero; scale: view.heroScale }
        }

        HeaderPlace { id: header; y: Theme.gapSmall + safe.spare * 0.08 }
        Ribbon { id: title; active: false; x: header.x; y: placement.y; key: "tournament.your_reward" }
        SceneObject {
            id: shields
            y: placement.y + Theme.gap
            width: Theme.phoneWidth
            height: shield.height

            Shield { id: shield; x: Theme.margin; hasWon: triumph.active }
            Shield { x: Theme.phoneWidth - Theme.margin - width; hasWon: triumph.active }
        }
        Label {
            id: placement
            x: Theme.margin + (shields.active ? shield.width + Theme.gapSmall : 0)
            y: header.y + header.height + 18 + safe.spare * 0.2
            width: Theme.phoneWidth - 2 * x
            height: 180
            alignment: Qt.AlignCenter
            size: 2 * Theme.fontHuge
            colorEnd: triumph.active ? Theme.yellow.main : Theme.soft
        }

        SceneObject {
            id: party
            active: false
            y: view.middle - 160

            Confetti { x: -10; direction: -62 }
            Confetti { x: Theme.phoneWidth + 10; direction: -118 }
        }

        // ---- The rewards ----

        Row {
            id: artifacts
            anchors.horizontalCenter: parent.horizontalCenter
            y: view.middle + 136
            height: 76
            spacing: Theme.gapTiny
        }
        Component {
            id: artifact
            MeltingArtifactUiView {
                artifactIcon: icon
                meltdownDirector: melt
                width: 76
                height: 76

                ImageComponent { id: icon; anchors.fill: parent; keepsShape: true }
                Director {
                    id: melt
                    asset: Timeline {
                        duration: 0.5
                        PropertyTrack { target: icon; property: "scale"; keys: [0, 1, 0.15, 1.35, 0.45, 0] }
                        PropertyTrack { target: icon; property: "y"; keys: [0, 0, 0.15, -16, 0.45, 150] }
                        PropertyTrack { target: icon; property: "rotation"; keys: [0.1, 0, 0.45, 200] }
                        PlayAudioEventTrack { PlayAudioEventClip { start: 0.4; eventData: "audio/battle/Artifact" } }
                    }
                }
            }
        }
        TimelineSequenceListComponent { id: meltings }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: artifacts.y + artifacts.height + 10
            spacing: Theme.gap

            Prize { id: reward; source: "sprites/currencies/Prestige.svg" }
            Prize { id: trophies; source: "sprites/ranks/Trophy.svg" }
            SceneObject {
                id: standings
                active: false
                width: reward.width
                height: reward.height

                Panel { anchors.fill: parent }
                Label {
                    y: parent.height; width: parent.width; height: 48; alignment: Qt.AlignCenter; color: Theme.gold
                    key: "friendly_challenge.standings"
                }
                Score { id: wins; x: Theme.gap; width: 120; color: Theme.good }
                Score { width: parent.width; height: parent.height - 16; text: ":" }
                Score { id: losses; x: parent.width - width - wins.x; width: wins.width; color: Theme.bad }
            }
            GuildCrownsTournamentRewardUiView {
                id: crowns
                active: false
                rewardTimeline: crowning
                crownsText: crownPrize.count
                victoryBonusPanel: bonus
                remainingHealthBar: bonus.fill
                width: crownPrize.width
                height: crownPrize.height

                Prize { id: crownPrize; active: true; source: "sprites/battle/Crown.svg" }
                HealthBar {
                    id: bonus
                    x: Theme.gapLarge
                    y: crowns.height
                    width: crowns.width - 2 * x
                    fill.colors: Theme.red

                    Icon { x: -18; y: -6; size: 48; source: "sprites/symbols/Heart.svg" }
                }
            }
        }
        Button {
            id: advance
            x: (Theme.phoneWidth - width) / 2
            y: safe.height - height - Theme.margin - safe.spare * 0.08
            width: 340
            look: Button.Green
            key: "battle_over.continue"
        }
    }

    // ---- Timelines ----

    Director {
        id: enter
        asset: Timeline {
            duration: 1.6
            PropertyTrack { target: header; property: "scale"; keys: [0, 0, 0.22, 1.12, 0.32, 0.97, 0.4, 1] }
            PropertyTrack { target: podium; property: "scale"; keys: [0.1, 0, 0.35, 1.08, 0.45, 1] }
            PropertyTrack { target: hero; property: "y"; keys: [0.25, -1300, 0.6, 0] }
            PropertyTrack {
                target: hero; property: "scale"
                keys: [0.58, view.heroScale, 0.66, 0.88 * view.heroScale, 0.8, 1.07 * view.heroScale, 0.92,
                    view.heroScale]
            }
            PropertyTrack { target: shields; property: "scale"; keys: [0.85, 0, 1.05, 1.08, 1.2, 1] }
            PropertyTrack { target: placement; property: "opacity"; keys: [0.7, 0, 0.78, 1] }
            PropertyTrack { target: placement; property: "scale"; keys: [0.7, 3, 0.95, 0.88, 1.08, 1.08, 1.2, 1] }
            GroupTrack {
                name: "VictoryTrack"
                ActiveTrack { target: party; afterwards: ActiveTrack.Active; Clip { start: 0.9; duration: 2 } }
                PropertyTrack { target: rays; property: "scale"; keys: [0.5, 0, 0.9, 1.1, 1.1, 1] }
                PlayAudioEventTrack {
                    PlayAudioEventClip { start: 0.7; duration: 0.1; eventData: "audio/interface/Victory" }
                }
            }
            GroupTrack {
                name: "DefeatTrack"
                PlayAudioEventTrack {
                    PlayAudioEventClip { start: 0.7; duration: 0.1; eventData: "audio/interface/Reward" }
                }
            }
        }
    }
    Director {
        id: simple
        asset: Timeline {
            duration: 1.8
            SequenceTrack { target: enter; SequenceClip { holdsAfter: true } }
            PropertyTrack { target: advance; property: "scale"; keys: [1.2, 0, 1.4, 1.08, 1.5, 1] }
        }
    }
    Director {
        id: standard

        TimelineBookmarkComponent { id: bookmarks }
        asset: Timeline {
            duration: 6.4
            // The view pauses at each bookmark. Then it plays the next part, or skips the part if it has no content.
            BookmarkTrack {
                name: "BookmarkTrack"
                TimelineBookmark { name: "Trophies"; start: 2.7 }
                TimelineBookmark { name: "TrophiesEnd"; start: 4.2 }
                TimelineBookmark { name: "ArtifactMeltdown"; start: 4.3 }
                TimelineBookmark { name: "ArtifactMeltdownEnd"; start: 6.3 }
            }

            SequenceTrack { target: enter; SequenceClip { holdsAfter: true } }
            PropertyTrack { target: artifacts; property: "opacity"; keys: [1, 0, 1.3, 1] }
            PropertyTrack { target: reward; property: "scale"; keys: [1.1, 0, 1.35, 1.12, 1.5, 1] }
            PropertyTrack { target: advance; property: "scale"; keys: [2.4, 0, 2.6, 1.08, 2.7, 1] }
            TweenValueTrack {
                name: "CoinsAwardedPlacementTweenTrack"
                TweenValueTrackClip { start: 1.5; duration: 0.9; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.5; eventData: "audio/interface/Coins" } }

            PropertyTrack { target: trophies; property: "scale"; keys: [2.7, 0, 2.95, 1.12, 3.1, 1] }
            PropertyTrack { target: trophies.count; property: "scale"; keys: [3.1, 1, 3.7, 1.15, 3.82, 1.3, 4, 1] }
            TweenValueTrack {
                name: "TrophiesAwardedPlacementTweenTrack"
                TweenValueTrackClip { start: 3.1; duration: 0.7; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 2.9; eventData: "audio/interface/PickUp" } }

            SequenceListTrack {
                target: meltings
                useDynamicDelay: true
                SequenceListClip { start: 4.35; duration: 1.6; holdsAfter: true }
            }
            TweenValueTrack {
                name: "CoinsAwardedArtifactsTweenTrack"
                TweenValueTrackClip { start: 4.7; duration: 1.2; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 5.8; eventData: "audio/interface/Coins" } }

            PropertyTrack { target: reward.picture; property: "rotation"; keys: [1.5, 0, 2.5, 72, 4.7, 72, 6.1, 216] }
            PropertyTrack {
                target: reward.count
                property: "scale"
                keys: [1.5, 1, 2.3, 1.15, 2.45, 1.3, 2.65, 1, 4.7, 1, 5.8, 1.15, 5.92, 1.35, 6.15, 1]
            }
        }
    }
    Director {
        id: score
        asset: Timeline {
            duration: 1.3
            PropertyTrack { target: standings; property: "scale"; keys: [0, 0, 0.25, 1.12, 0.4, 1] }
            TweenValueTrack {
                name: "StandingsTextTweenTrack"
                TweenValueTrackClip { start: 0.7; duration: 0.2; holdsBefore: true; holdsAfter: true }
            }
            GroupTrack {
                name: "StandingsWin"
                PropertyTrack { target: wins; property: "scale"; keys: [0.6, 1, 0.8, 1.6, 1.1, 1] }
            }
            GroupTrack {
                name: "StandingsLose"
                PropertyTrack { target: losses; property: "scale"; keys: [0.6, 1, 0.8, 1.6, 1.1, 1] }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.75; eventData: "audio/interface/PickUp" } }
        }
    }
    Director {
        id: crowning
        asset: Timeline {
            duration: 2.6
            PropertyTrack { target: crowns; property: "scale"; keys: [0, 0, 0.25, 1.12, 0.4, 1] }
            TweenValueTrack {
                name: "PlacementCrownsTweenTrack"
                TweenValueTrackClip { start: 0.4; duration: 0.7; holdsBefore: true; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.4; eventData: "audio/interface/Coins" } }
            GroupTrack {
                name: "VictoryBonusMeltdown"
                TweenValueTrack {
                    name: "VictoryBonusCrownsTweenTrack"
                    TweenValueTrackClip { start: 1.4; duration: 0.9; holdsAfter: true }
                }
                TweenValueTrack {
                    name: "HealthBarTweenTrack"
                    TweenValueTrackClip { start: 1.4; duration: 0.9; holdsBefore: true; holdsAfter: true }
                }
                PropertyTrack { target: bonus; property: "opacity"; keys: [2.3, 1, 2.6, 0] }
            }
        }
    }
    Director {
        id: leave
        asset: Timeline {
            duration: 0.25
            PropertyTrack { target: safe; property: "opacity"; keys: [0, 1, 0.25, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Transition" } }
        }
    }
}
