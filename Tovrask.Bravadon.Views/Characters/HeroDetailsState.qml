import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Armies"
import "../Artifacts"
import "../Controls"
import "../Figures"

HeroDetailsStateUiView {
    id: view

    heroInfo: info
    selectionPanel: selection
    exitButton: exit
    upgradeButton: upgrade
    selectButton: select
    artifactTooltipSettings: tooltip
    switchDirector: swipe
    upgradeDirector: upgraded

    anchors.fill: parent

    Backdrop {}
    SafeColumn {
        id: safe

        HeroInfoUiView {
            id: info
            hero: rig
            heroNameText: card.name
            heroRarityText: card.rarity
            levelBadge: card.level
            progressBar: card.progress
            hitpointsText: health.value
            hitpointsGainText: health.growth
            passiveAbilityText: passive.description
            triggeredAbilityText: triggered.description
            artifacts: artifacts
            x: 50
            y: (safe.height - 1140) / 2 + 64
            width: 620
            height: 866

            CharacterCard {
                id: card
                color: info.originColor
                height: info.height

                Rig { id: rig; x: 250; y: 246; scale: 2.1 }
            }
            CharacterStat { id: health; x: 24; y: 490; key: "champion_details.health" }
            ArtifactsPanel { id: artifacts; x: 316; y: 486; width: 280 }
            CharacterAbility { id: passive; x: 24; y: 562; height: 118; key: "passive_ability" }
            CharacterAbility { id: triggered; x: 24; y: 690; height: 146; key: "triggered_ability" }
            TooltipSettingsComponent { id: tooltip; arrowPosition: 0; offset: "0,-26"; arrowOffset: "0,-26" }
        }
        Particles {
            id: stars
            x: Theme.columnWidth / 2
            y: info.y + 230
            sources: ["sprites/effects/Star.svg"]
            burst: 36
            speed: 620
            drag: 0.85
            lifetime: 0.9
            size: 40
            spin: 200
            opacities: [0, 1, 0.6, 1, 1, 0]
        }
        CloseButton { id: exit; x: Theme.columnWidth - width - Theme.gapTiny; y: info.y - 54 }

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: info.y + info.height + 12
            spacing: Theme.gap

            Button { id: upgrade; width: 260; look: Button.Green; icon: "sprites/cards/Upgrade.svg"; text: "0" }
            Button { id: select; width: 320; look: Button.Yellow; text: "0" }
        }
        HeroSelectionPanelUiView {
            id: selection
            list: list
            heroPrefab: ClickableHeroUiView {
                id: cell
                icon: portrait
                level: level
                selectedGlow: glow
                upgradableIndicator: arrow
                button: area
                width: 80
                height: 88

                SceneObject {
                    id: glow
                    active: false

                    Rectangle { x: -4; y: -4; width: 88; height: 88; radius: 22; color: Theme.gold }
                }
                ImageComponent {
                    width: 80
                    height: 80
                    source: "sprites/battle/Portrait.svg"
                    colors: Theme.purple
                }
                ImageComponent { id: portrait; x: 7; y: 3; width: 66; height: 66; keepsShape: true }
                LevelBadge { id: level; x: -2; y: 52; width: 36; height: 36 }
                ImageComponent { id: arrow; active: false; x: 50; y: -6; width: 34; height: 34; source: "sprites/cards/Upgrade.svg" }
                ButtonComponent { id: area; width: 80; height: 80; pressedAudio: "audio/interface/Button" }
            }
            y: info.y + info.height + 122
            width: Theme.columnWidth
            height: 96

            ReorderableScrollComponent {
                id: list
                y: 6
                width: Theme.columnWidth
                height: 90
                clip: false
                isCentered: true
                cellSize: 88
                padding: 12
            }
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline { PropertyTrack { target: info; property: "scale"; keys: [0, 0.8, 0.12, 1.03, 0.2, 1] } }
    }
    Director { playsWhenEnabled: true; endMode: Director.Loop; asset: HeroIdle { rig: rig } }
    Director {
        id: swipe
        asset: Timeline {
            PropertyTrack { target: info; property: "x"; keys: [0, view.comesFromLeft ? -760 : 860, 0.2, view.comesFromLeft ? 66 : 34, 0.3, 50] }
        }
    }
    Director {
        id: upgraded
        asset: Timeline {
            PropertyTrack { target: info; property: "scale"; keys: [0, 1, 0.1, 1.06, 0.3, 0.99, 0.4, 1] }
            ControlTrack { target: stars; ControlClip {} }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Reward" } }
        }
    }
}
