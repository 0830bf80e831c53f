import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Cinematic"
import "../Controls"
import "Scenery"

DungeonHeroUiView {
    figure: hero.rig
    glow: upgradable
    dungeonDamageDirector: damage
    dungeonHealDirector: heal

    Boat {
        id: boat

        Extra { id: hero; scale: 1.1 }
        SceneObject {
            id: upgradable
            active: false

            Drift {
                sources: ["sprites/effects/Star.svg"]
                y: -70
                area: Qt.size(110, 90)
                rate: 8
                lifetime: 1
                speed: 50
            }
        }
        Particles {
            id: sparks
            y: -80
            sources: ["sprites/effects/Spark.svg"]
            burst: 16
            speed: 380
            drag: 0.9
            lifetime: 0.5
            size: 30
            sizes: [0, 1, 1, 0]
        }
        Particles {
            id: hearts
            y: -60
            sources: ["sprites/symbols/Heart.svg"]
            burst: 9
            area: Qt.size(110, 80)
            spread: 30
            speed: 150
            size: 30
            sizes: [0, 0, 0.2, 1, 1, 0]
        }
    }

    Director {
        id: damage
        asset: Timeline {
            duration: 0.8
            PropertyTrack {
                target: hero.rig; property: "flash"
                keys: [0, Theme.white, 0.1, Theme.bad, 0.5, Qt.alpha(Theme.bad, 0)]
            }
            PropertyTrack { target: hero.rig; property: "rotation"; keys: [0, 0, 0.1, -18, 0.4, 6, 0.6, 0] }
            PropertyTrack { target: boat; property: "rotation"; keys: [0, 0, 0.12, -10, 0.34, 7, 0.56, -3, 0.8, 0] }
            ControlTrack { target: sparks; ControlClip { duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/DamageStrikes" } }
        }
    }
    Director {
        id: heal
        asset: Timeline {
            duration: 1
            PropertyTrack {
                target: hero.rig; property: "flash"
                keys: [0, Qt.alpha(Theme.good, 0), 0.25, Qt.alpha(Theme.good, 0.7), 0.8, Qt.alpha(Theme.good, 0)]
            }
            PropertyTrack {
                target: hero.rig.weaponHand; property: "reachY"; keys: [0, 0, 0.25, -36, 0.7, -32, 0.95, 0]
                resets: true
            }
            ControlTrack { target: hearts; ControlClip { duration: 1 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Heal" } }
        }
    }
}
