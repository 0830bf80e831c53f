pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"
import "../Tournaments"

GenericMatchmakingUiView {
    id: view

    property alias colors: backdrop.colors
    // Items in this area cover the empty places until the opponents are found.
    readonly property alias waitingRoom: waitingRoom

    headerPlace: header
    battleNumberUiView: round
    leaderboardUiView: players
    searchingText: searching
    hintLabel: hint
    matchmakingIntroDirector: enter
    matchmakingTransitionDirector: found
    matchmakingLeaderboardSearchingTransitionDirector: foundOne

    anchors.fill: parent

    Backdrop { id: backdrop }
    PhoneColumn {
        id: safe

        HeaderPlace { id: header; y: 12 + safe.spare * 0.4 }

        Label {
            id: searching; x: Theme.margin; y: header.y + 162; width: Theme.phonePageWidth; size: Theme.fontLarge
            alignment: Qt.AlignHCenter
        }
        RoundTitle { id: round; x: (Theme.phoneWidth - width) / 2; y: header.y + 158 }

        // ---- Empty places ----

        Item {
            id: places
            y: header.y + 226
            width: Theme.phoneWidth
            height: players.height

            Repeater {
                model: 8

                Well {
                    required property int index

                    x: Theme.margin
                    y: index * players.height / 8
                    width: Theme.phonePageWidth
                    height: 104

                    Label {
                        anchors.fill: parent; alignment: Qt.AlignCenter; text: "?"; size: Theme.fontTitle
                        color: Theme.well.light
                    }
                }
            }
            Item { id: waitingRoom; anchors.fill: parent }
            ImageComponent {
                id: glass
                width: 190
                height: 190
                source: "sprites/symbols/Search.svg"

                Icon { id: face; x: 38; y: 38; size: 76 }
            }
        }
        Leaderboard { id: players; x: (Theme.phoneWidth - width) / 2; y: places.y }

        // ---- The hint ----

        SceneObject {
            id: advice
            y: safe.height - 116
            width: Theme.phoneWidth
            height: 100

            Icon { id: sign; x: 34; y: (hint.height - size) / 2; size: 60; source: "sprites/symbols/Info.svg" }
            Label {
                id: hint; x: sign.x + sign.size + 18; width: Theme.phoneWidth - x - 38; height: 96; wraps: true
                alignment: Qt.AlignVCenter
            }
        }
    }

    // ---- Animations ----

    Director {
        id: enter
        asset: Timeline {
            duration: 1.6
            PropertyTrack { target: header; property: "scale"; keys: [0, 0, 0.25, 1.12, 0.35, 0.97, 0.45, 1] }
            PropertyTrack { target: round; property: "scale"; keys: [0, 0] } // hidden until the opponents are found
            PropertyTrack { target: places; property: "opacity"; keys: [0.1, 0, 0.5, 1] }
            PropertyTrack { target: searching; property: "opacity"; keys: [0.3, 0, 0.5, 1] }
            PropertyTrack { target: advice; property: "x"; keys: [0.3, 860, 0.6, -14, 0.7, 0] }
            PropertyTrack { target: glass; property: "scale"; keys: [0.3, 0, 0.55, 1.2, 0.7, 1] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Transition" } }
        }
    }
    // The magnifying glass moves over the empty places and shows different heroes.
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: glass; property: "x"; keys: [0, 130, 0.9, 470, 1.8, 180, 2.7, 500, 3.6, 130] }
            PropertyTrack { target: glass; property: "y"; keys: [0, 40, 0.9, 190, 1.8, 420, 2.7, 640, 3.6, 40] }
            PropertyTrack { target: glass; property: "rotation"; keys: [0, -8, 0.9, 12, 1.8, -14, 2.7, 10, 3.6, -8] }
            ChangeTrack {
                target: face
                property: "source"
                ChangeClip { start: 0; duration: 0.45; value: "sprites/portraits/ForestHero.svg" }
                ChangeClip { start: 0.45; duration: 0.45; value: "sprites/portraits/UndeadHero.svg" }
                ChangeClip { start: 0.9; duration: 0.45; value: "sprites/portraits/LavaHero.svg" }
                ChangeClip { start: 1.35; duration: 0.45; value: "sprites/portraits/LightHero.svg" }
                ChangeClip { start: 1.8; duration: 0.45; value: "sprites/portraits/IceHero.svg" }
                ChangeClip { start: 2.25; duration: 0.45; value: "sprites/portraits/DesertHero.svg" }
                ChangeClip { start: 2.7; duration: 0.45; value: "sprites/portraits/ShadowHero.svg" }
                ChangeClip { start: 3.15; duration: 0.45; value: "sprites/portraits/EmpireHero.svg" }
            }
            PropertyTrack {
                target: searching; property: "scale"
                keys: [0, 1, 0.6, 1.04, 1.2, 1, 1.8, 1.04, 2.4, 1, 3, 1.04, 3.6, 1]
            }
        }
    }
    // The players take the empty places. Both of the following timelines begin with this one.
    Director {
        id: arrive
        asset: Timeline {
            duration: 3
            PropertyTrack { target: glass; property: "scale"; keys: [0, 1, 0.1, 1.25, 0.3, 0] }
            PropertyTrack { target: waitingRoom; property: "opacity"; keys: [0, 1, 0.25, 0] }
            PropertyTrack { target: searching; property: "opacity"; keys: [0, 1, 0.2, 0] }
            PropertyTrack { target: round; property: "scale"; keys: [0.2, 0, 0.4, 1.2, 0.55, 1] }
            PropertyTrack { target: places; property: "opacity"; keys: [1.4, 1, 1.8, 0] }
            PropertyTrack { target: advice; property: "opacity"; keys: [2.6, 1, 3, 0] }
            SequenceListTrack {
                target: players.moveIns
                useDynamicDelay: true
                SequenceListClip { start: 0.2; duration: 1.5; holdsAfter: true }
            }
        }
    }
    Director {
        id: found
        asset: Timeline {
            duration: 3.8
            SequenceTrack { target: arrive; SequenceClip { duration: 3; holdsAfter: true } }
            PropertyTrack { target: players; property: "sweep"; keys: [1.4, 0, 3.2, 1] }
            SequenceListTrack {
                target: players.fights
                useDynamicDelay: true
                SequenceListClip { start: 1.9; duration: 0.7; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 2; eventData: "audio/interface/Intro" } }
            SignalTrack {
                target: view
                Signal { start: 2.8; method: "ShowInfoButtonRequestedSignalReceived" }
                Signal { start: 3.7; method: "MatchmakingTransitionCompletedSignal" }
            }
        }
    }
    // For tournaments that reveal the opponents one after the other.
    Director {
        id: foundOne
        asset: Timeline {
            duration: 4.4
            SequenceTrack { target: arrive; SequenceClip { duration: 3; holdsAfter: true } }
            SequenceListTrack {
                target: players.searches
                useDynamicDelay: true
                SequenceListClip { start: 1.7; duration: 1; holdsAfter: true }
            }
            SequenceListTrack {
                target: players.fights
                useDynamicDelay: true
                SequenceListClip { start: 2.5; duration: 0.7; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 2.4; eventData: "audio/interface/Intro" } }
            SignalTrack {
                target: view
                Signal { start: 3.4; method: "ShowInfoButtonRequestedSignalReceived" }
                Signal { start: 4.3; method: "MatchmakingTransitionCompletedSignal" }
            }
        }
    }
}
