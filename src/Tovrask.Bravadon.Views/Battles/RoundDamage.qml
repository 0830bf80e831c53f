import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

RoundDamageWorldView {
    id: view

    orbDamageFxPrefab: DamageUnit {}
    damageOrb: orb
    damageOrbTransform: core
    damageText: damage
    finalDamageText: loss
    boostDamageView: boost
    defeatedHeroLocator: loser
    winnerHeroLocator: winner
    defenseFxTransform: defense
    // The orb grows with its damage.
    minScale: 0.85
    maxScale: 1.9
    scalePerDamage: 0.05
    victoryApplauseAudio: "audio/battle/Applause"
    tweenDamageValueDirector: count
    championsHeroTimeline: gather
    championsHeroSequenceList: flights
    roundDamageTimeline: multiply
    boostDamageTimeline: strengthen
    defendDamageTimeline: defend
    finalDamageTimeline: strike

    WorldObject { id: winner }
    TimelineSequenceListComponent { id: flights }
    DamageUnit { id: boost }

    // ---- The losing hero and its effects ----

    WorldObject {
        id: loser

        // From this point, the camera shows the loser in the middle of the screen. The point is 14 tiles away, at the
        // camera's usual angle of 58 degrees. The sine of this angle is 0.85, and its cosine is 0.53.
        WorldObject { id: lookout; localPosition: Qt.vector3d(0, 14 * 0.85 + 1.4, -14 * 0.53) }
        WorldObject {
            id: defense

            // This is the shield of the opponent's hero. The hero stands on the right, so the shield is on the left,
            // towards the winner. For the player's hero, `defense` is turned around.
            WorldObject {
                localPosition: Qt.vector3d(-0.45, 0, 0)

                ImageComponent {
                    id: shield
                    x: -width / 2
                    y: -150
                    opacity: 0
                    source: "sprites/effects/Shield.svg"
                }
            }
        }
        ImageComponent {
            id: flash
            x: -width / 2
            y: splinters.y - height / 2
            opacity: 0
            source: "sprites/effects/Flare.svg"
        }
        Particles {
            id: splinters
            y: -70
            sources: ["sprites/effects/Ember.svg", "sprites/effects/Spark.svg"]
            burst: 26
            speed: 420
            drag: 0.85
            gravity: 500
            lifetime: 0.7
            size: 34
            spin: 300
            sizes: [0, 1, 1, 0]
        }
        TextComponent {
            id: loss
            x: -width / 2
            width: 300
            height: 110
            opacity: 0
            alignment: Qt.AlignCenter
            font.pixelSize: 92
            font.weight: Font.Black
            color: Theme.bad
            outlineColor: Theme.ink
            outlineWidth: 9
        }
    }

    // ---- The orb ----

    WorldObject {
        id: orb
        active: false

        WorldObject {
            id: core

            Item {
                id: ball

                ImageComponent {
                    id: glow; anchors.centerIn: parent; width: 190; height: 190; opacity: 0.8
                    source: "sprites/effects/Flare.svg"
                }
                ImageComponent { anchors.centerIn: parent; source: "sprites/effects/DamageOrb.svg" }
                TextComponent {
                    id: damage
                    anchors.centerIn: parent
                    width: 180
                    height: 100
                    alignment: Qt.AlignCenter
                    font.pixelSize: Theme.fontHuge
                    font.weight: Font.Black
                    outlineColor: Theme.ink
                    outlineWidth: 7
                }
            }
        }
        Director {
            playsWhenEnabled: true
            endMode: Director.Loop
            // The third number of each key is the speed: 45 degrees per second.
            asset: Timeline { PropertyTrack { target: glow; property: "rotation"; keys: [[0, 0, 45], [8, 360, 45]] } }
        }
    }

    // ---- Timelines of the steps ----

    Director { // The number in the orb changes.
        id: count
        asset: Timeline {
            TweenValueTrack { name: "DamageTweenTrack"; TweenValueTrackClip { duration: 0.6 } }
            PropertyTrack {
                target: ball; property: "scale"; keys: [0, 0.85, 0.1, 1.22, 0.2, 0.98, 0.32, 1.1, 0.45, 1, 0.6, 1]
            }
        }
    }
    Director { // The damage of the winners flies into the orb.
        id: gather
        asset: Timeline {
            duration: 1.8
            PropertyTrack { target: ball; property: "scale"; keys: [0, 0, 0.16, 1.15, 0.26, 1] }
            SequenceListTrack {
                target: flights; useDynamicDelay: true
                SequenceListClip { start: 0.15; duration: 1.35 }
            }
            SignalTrack {
                target: view
                Signal { start: 0; method: "OnShowDamageOrbSignal" }
                Signal { start: 0.05; method: "OnPlayAttackAnimationSignal" }
                Signal { start: 0.85; method: "OnAccumulateDamageSignal" }
                Signal { start: 1.65; method: "OnContinueHeroDamageSignal" }
            }
        }
    }
    Director { // The number of the round flies into the orb and multiplies the damage.
        id: multiply
        asset: Timeline {
            duration: 1.25
            SequenceTrack { name: "RoundDamageSequence"; SequenceClip { duration: 0.6 } }
            SignalTrack {
                target: view
                Signal { start: 0.56; method: "OnAccumulateDamageSignal" }
                Signal { start: 1.2; method: "OnContinueHeroDamageSignal" }
            }
        }
    }
    Director { // The winner's artifacts add damage.
        id: strengthen
        asset: Timeline {
            duration: 1.4
            SequenceTrack { target: boost.flight; SequenceClip { duration: 0.75 } }
            SignalTrack {
                target: view
                Signal { start: 0.7; method: "OnAccumulateDamageSignal" }
                Signal { start: 1.35; method: "OnContinueHeroDamageSignal" }
            }
        }
    }
    Director { // The loser's artifacts reduce the damage.
        id: defend
        asset: Timeline {
            duration: 1.2
            PropertyTrack { target: shield; property: "opacity"; keys: [0, 0, 0.1, 1, 0.85, 1, 1.1, 0] }
            PropertyTrack { target: shield; property: "scale"; keys: [0, 0.3, 0.18, 1.25, 0.3, 1, 0.85, 1, 1.1, 1.3] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Artifact" } }
            SignalTrack {
                target: view
                Signal { start: 0.35; method: "OnAccumulateDamageSignal" }
                Signal { start: 1.1; method: "OnContinueHeroDamageSignal" }
            }
        }
    }
    Director { // The orb strikes the loser's hero.
        id: strike
        asset: Timeline {
            duration: 2.1
            // The camera follows the orb.
            TweenPositionTrack {
                name: "WorldCameraTrack"
                PositionTweenClip {
                    duration: 2.1; end: lookout
                    interpolation: [0, 0, 0.05, 0, 0.2, 0.92, 0.23, 0.86, 0.3, 0.89, 0.82, 0.92, 1, 0]
                }
            }
            TweenPositionTrack {
                target: orb
                PositionTweenClip {
                    duration: 2.1
                    end: loser
                    interpolation: [0, 0, 0.08, -0.08, 0.18, 1]
                    yExtrapolation: [0, 0, 0.08, 0.4, 0.18, 0.6]
                }
            }
            PropertyTrack { target: ball; property: "scale"; keys: [0, 1, 0.17, 1.2, 0.37, 0.8, 0.38, 0] }
            ControlTrack { target: splinters; ControlClip { start: 0.38; duration: 0.8 } }
            PropertyTrack { target: flash; property: "opacity"; keys: [0.37, 0, 0.38, 1, 0.6, 0] }
            PropertyTrack { target: flash; property: "scale"; keys: [0.38, 1.2, 0.5, 4, 0.6, 4.4] }
            PropertyTrack { target: loss; property: "opacity"; keys: [0.38, 0, 0.42, 1, 1.6, 1, 1.85, 0] }
            PropertyTrack {
                target: loss; property: "scale"; keys: [0.38, 0.3, 0.5, 1.5, 0.62, 0.95, 0.72, 1.05, 0.8, 1]
            }
            PropertyTrack { target: loss; property: "y"; keys: [0.38, -150, 0.6, -230, 1.85, -250] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.36; eventData: "audio/battle/DamageStrikes" } }
            SignalTrack {
                target: view
                Signal { start: 0.45; method: "OnRoundDamageHit" }
                Signal { start: 2; method: "OnContinueHeroDamageSignal" }
            }
        }
    }
}
