import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

TournamentLeaderboardStateUiView {
    id: view
    headerPlace: header
    battleNumberUiView: round
    scrollableLeaderboardUiView: players
    closeButton: page.closeButton
    cancelTournamentButton: leave
    cancelTournamentTooltipSettings: refusal
    continueButton: advance
    popUpDirector: open
    roundResultDirector: result
    roundResultSearchingDirector: resultAndSearch

    anchors.fill: parent

    Page {
        id: page
        hasTitle: false
        footer: [
            Button { id: advance; width: 340; look: Button.Green; key: "battle_over.continue" },
            Button {
                id: leave
                width: 340
                look: view.canBeLeft ? Button.Red : Button.Grey
                pressedAudio: view.canBeLeft ? "audio/interface/Button" : "audio/interface/Refused"
                key: "events.quit_tournament"

                TooltipSettingsComponent {
                    id: refusal
                    arrowPosition: 3 // at the bottom
                    offset: "115,50"
                    arrowOffset: "0,50"
                }
            }
        ]

        HeaderPlace { id: header }
        RoundTitle { id: round; x: (parent.width - width) / 2; y: header.height + Theme.gapSmall }
        Leaderboard {
            id: players; x: (parent.width - width) / 2; y: (round.y + round.height + parent.height - height) / 2
        }
    }

    // ---- Timelines ----

    Director {
        id: enter
        asset: Timeline {
            duration: 1
            PropertyTrack { target: header; property: "scale"; keys: [0, 0, 0.22, 1.12, 0.32, 0.97, 0.4, 1] }
            PropertyTrack { target: round; property: "scale"; keys: [0.15, 0, 0.35, 1.2, 0.5, 1] }
            SequenceListTrack {
                target: players.moveIns
                useDynamicDelay: true
                SequenceListClip { start: 0.1; duration: 0.9; holdsAfter: true }
            }
        }
    }
    Director {
        id: open
        asset: Timeline {
            duration: 1.8
            SequenceTrack { target: enter; SequenceClip { holdsAfter: true } }
            SequenceListTrack {
                target: players.fights
                useDynamicDelay: true
                SequenceListClip { start: 1; duration: 0.7; holdsAfter: true }
            }
        }
    }
    Director {
        id: changes
        asset: Timeline {
            duration: 3.5
            SequenceTrack { target: enter; SequenceClip { holdsAfter: true } }
            PropertyTrack { target: advance; property: "scale"; keys: [0.5, 0, 0.7, 1.08, 0.8, 1] }
            SequenceListTrack {
                target: players.results
                SequenceListClip { start: 1.1; duration: 2.4; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 2.5; eventData: "audio/interface/Transition" } }
        }
    }
    Director {
        id: result
        asset: Timeline {
            duration: 4.4
            SequenceTrack { target: changes; SequenceClip { duration: 3.5; holdsAfter: true } }
            SequenceListTrack {
                target: players.fights
                useDynamicDelay: true
                SequenceListClip { start: 3.6; duration: 0.7; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 3.7; eventData: "audio/interface/PickUp" } }
        }
    }
    Director {
        id: resultAndSearch
        asset: Timeline {
            duration: 5
            SequenceTrack { target: changes; SequenceClip { duration: 3.5; holdsAfter: true } }
            SignalTrack { target: view; Signal { start: 3.45; method: "StartSearchingOpponentSignal" } }
            SequenceListTrack {
                name: "LeaderboardSearchingSequenceListTrack"
                target: players.searches
                useDynamicDelay: true
                SequenceListClip {
                    name: "LeaderboardSearchingSequenceListClip"; start: 3.5; duration: 1; holdsAfter: true
                }
            }
            SequenceListTrack {
                target: players.fights
                useDynamicDelay: true
                SequenceListClip { start: 4.25; duration: 0.7; holdsAfter: true }
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 4.3; eventData: "audio/interface/PickUp" } }
        }
    }
}
