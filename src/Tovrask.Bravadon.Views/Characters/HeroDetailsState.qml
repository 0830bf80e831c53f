import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Artifacts"
import "../Controls"
import "../Figures"
import "../Rewards"

HeroDetailsStateUiView {
    id: view

    property real away: 0 // the card's horizontal offset, in screen widths

    heroInfo: info
    selectionPanel: selection
    newHeroCardPresentation: Component { NewHeroCardPresentation {} }
    presentationHolder: stage
    presentationFlash: dazzle
    exitButton: exit
    upgradeButtonUiView: upgrade
    selectButton: select
    purchaseButton: purchase
    introDirector: intro
    switchDirector: swipe
    upgradeDirector: upgraded
    anchors.fill: parent

    Backdrop { visible: !view.isSingle }
    // In a popup, this shade covers the screen behind it, and the area catches all taps.
    Rectangle { visible: view.isSingle; anchors.fill: parent; color: Theme.scrim; PointerArea { anchors.fill: parent } }
    Item { id: stage; anchors.fill: parent } // A new hero is presented here.
    PhoneColumn {
        id: safe

        HeroInfoUiView {
            id: info
            hero: rig
            effectHolder: aura
            heroNameText: card.name
            heroRarityText: card.rarity
            levelBadge: card.level
            progressBar: card.progress
            awardedCardsText: awarded
            hitpointsText: health.value
            hitpointsGainText: health.growth
            lockedHitpointsButton: lockedHealth
            passiveAbilityButton: passive
            passiveAbilityIcon: passive.icon
            passiveAbilityText: passive.description
            triggeredAbilityButton: triggered
            triggeredAbilityIcon: triggered.icon
            triggeredAbilityText: triggered.description
            artifacts: artifacts
            x: (Theme.phoneWidth - width) / 2 + view.away * view.width
            y: (view.isSingle ? 210 : 150) + safe.spare * 0.45
            width: 620
            height: 870
            rotation: view.away * 10

            CharacterCard {
                id: card
                color: info.originColor
                rarityColor: info.rarityColor
                isLocked: view.isLocked
                shaking: upgrade.shaking
                height: info.height

                ImageComponent {
                    x: (card.width - width) / 2; y: 328; width: 240; height: 96; keepsShape: true
                    source: "sprites/arenas/Podium.svg"; colors: Theme.wood
                }
                SceneObject { id: aura; x: card.width / 2; y: 260 }
                Item {
                    x: (card.width - rig.width) / 2
                    y: 226

                    Rig {
                        id: rig
                        transformOrigin: Item.Bottom
                        scale: 2 * info.heroSize
                        flash: Qt.alpha(Theme.ink, view.isLocked ? 0.6 : 0)
                    }
                }
            }
            Label { id: awarded; x: 440; y: 320; width: 140; size: Theme.fontHuge; alignment: Qt.AlignRight }
            CharacterStat {
                id: health; active: !lockedHealth.active; x: 24; y: 490; key: "champion_details.health"
                icon: "sprites/symbols/Heart.svg"; enabled: false
            }
            CharacterStat {
                id: lockedHealth; active: false; x: health.x; y: health.y; key: "champion_details.health"
                icon: "sprites/symbols/Lock.svg"; value.text: "???"
            }
            ArtifactsPanel {
                id: artifacts; x: health.x + health.width + Theme.gapSmall; y: health.y; width: health.width
            }
            CharacterAbility {
                id: passive; x: health.x; y: health.y + health.height + 10; height: 118; key: "passive_ability"
            }
            CharacterAbility {
                id: triggered; x: health.x; y: passive.y + passive.height + 8; height: 164; key: "triggered_ability"
            }
        }
        LevelUpBurst { id: burst; x: Theme.phoneWidth / 2; y: info.y + 240 }

        CloseButton { id: exit; x: Theme.phoneWidth - width - Theme.gapTiny; y: info.y - 60 }
        Row {
            id: buttons
            anchors.horizontalCenter: parent.horizontalCenter
            y: info.y + info.height + 8
            spacing: Theme.gap

            CharacterUpgradeButton { id: upgrade }
            Button { id: select; width: 320; look: Button.Yellow }
            Button { id: purchase; active: false; width: 320; look: Button.Yellow }
        }
        HeroSelectionPanel {
            id: selection
            x: (Theme.phoneWidth - width) / 2
            y: buttons.y + upgrade.height + 10 + safe.spare * 0.1
            width: view.width
        }
    }
    Rectangle { id: dazzle; anchors.fill: parent; color: Theme.white; opacity: 0 } // flashes when a new hero appears

    Director { playsWhenEnabled: true; endMode: Director.Loop; asset: HeroIdle { rig: rig } }
    Director {
        id: intro
        asset: Timeline { PropertyTrack { target: info; property: "scale"; keys: [0, 0.7, 0.14, 1.04, 0.24, 1] } }
    }
    Director {
        id: jump
        asset: Timeline {
            PropertyTrack { target: rig; property: "y"; keys: [0, 0, 0.1, 6, 0.3, -50, 0.5, 0]; resets: true }
        }
    }
    // The card leaves on one side, gets its new content, and comes back from the other side.
    Director {
        id: swipe
        asset: Timeline {
            PropertyTrack {
                target: view
                property: "away"
                keys: [0, 0, 0.11, -view.switchSide, 0.111, view.switchSide, 0.25, -0.02 * view.switchSide, 0.32, 0]
                resets: true
            }
            SignalTrack { target: view; Signal { start: 0.11; method: "HeroSwitchedSignal" } }
            SequenceTrack { target: jump; SequenceClip { start: 0.3; duration: 0.5 } }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Card" } }
        }
    }
    Director {
        id: upgraded
        asset: Timeline {
            PropertyTrack {
                target: info; property: "scale"; keys: [0, 1, 0.26, 0.96, 0.38, 1.05, 0.55, 1]; resets: true
            }
            PropertyTrack { target: card; property: "flash"; keys: [0, 0, 0.3, 1, 0.6, 0]; resets: true }
            PropertyTrack {
                target: card.level; property: "scale"; keys: [0, 1, 0.3, 1, 0.45, 1.8, 0.9, 1.6, 1.1, 1]
                resets: true
            }
            SequenceTrack { target: burst.director; SequenceClip { duration: 1.3 } }
            SequenceTrack { target: jump; SequenceClip { start: 0.4; duration: 0.5 } }
            // PlayUpgrade in CharacterUpgradeButtonUiView.h contains the same time.
            SignalTrack { target: view; Signal { start: 0.34; method: "OnSignalUpgradeStatsReceived" } }
        }
    }
}
