import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// The champion in full, above its numbers and its ability.
ChampionDetailsCardView {
    id: card

    abilityInfo: info
    progressBar: progress
    levelBadge: level
    championTexture: picture
    championClassIcon: championClass
    championOriginIcon: origin
    championNameText: name
    championRarityText: rarity
    width: 620
    height: 990

    component Stat: Item {
        property alias key: title.key
        property alias value: value
        property alias growth: growth
        property string icon

        width: 278
        height: 58

        Rectangle { anchors.fill: parent; radius: 18; color: "#3b2675" }
        LocalizedText { id: title; x: 16; y: 6; width: 200; shrinks: true; font.pixelSize: 18; color: "#c9b8f5" }
        TextComponent { id: value; x: 16; y: 25; font.pixelSize: 26; font.weight: Font.Black }
        TextComponent {
            id: growth
            x: 120
            y: 25
            width: 142
            alignment: Qt.AlignRight
            font.pixelSize: 26
            font.weight: Font.Black
            color: "#8df06a"
        }
    }

    ImageComponent {
        anchors.fill: parent
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#7d5fd0", dark: "#3b2675"})
    }
    Rectangle {
        x: 24
        y: 24
        width: card.width - 48
        height: 450
        radius: 34
        border { width: 5; color: "#33164f" }
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(card.originColor, 1.25) }
            GradientStop { position: 1; color: Qt.darker(card.originColor, 1.5) }
        }
    }
    ImageComponent { x: 190; y: 366; width: 240; height: 50; source: "sprites/shared/Shadow.svg" }
    ImageComponent { id: picture; x: 110; y: 72; width: 400; height: 326; keepsShape: true }
    ImageComponent { id: championClass; x: 42; y: 96; width: 64; height: 64; keepsShape: true }
    ImageComponent { id: origin; x: 42; y: 172; width: 64; height: 64; keepsShape: true }
    CharacterLevelComponent {
        id: level
        badge: badge
        badgeText: number
        x: 34
        y: 364
        width: 96
        height: 96

        ImageComponent { id: badge; width: 96; height: 96; keepsShape: true }
        TextComponent {
            id: number
            anchors.centerIn: parent
            font.pixelSize: 48
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 4
        }
    }
    ImageComponent {
        x: -10
        y: -64
        width: card.width + 20
        height: 150
        source: "sprites/shared/Ribbon.svg"
        colors: ({main: card.originColor, light: Qt.lighter(card.originColor, 1.3), dark: Qt.darker(card.originColor, 1.4)})

        TextComponent {
            id: name
            x: 100
            y: 26
            width: parent.width - 200
            alignment: Qt.AlignHCenter
            shrinks: true
            font.pixelSize: 46
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 5
        }
    }
    TextComponent {
        id: rarity
        x: 300
        y: 88
        width: 280
        alignment: Qt.AlignRight
        font.pixelSize: 26
        font.weight: Font.Black
        outlineColor: "#33164f"
        outlineWidth: 3
    }

    CharacterProgressBarUiView {
        id: progress
        characterCurrentProgressBar: fill
        cardDuplicatesToUpgrade: cards
        maxCharacterLevelText: highest
        progressBarFillingSprite: "sprites/cards/Progress.svg"
        progressBarFullSprite: "sprites/cards/ProgressFull.svg"
        x: 144
        y: 422
        width: 420
        height: 36

        ImageComponent { width: 420; height: 36; border: 8; source: "sprites/cards/ProgressFrame.svg" }
        ImageComponent { id: fill; x: 5; y: 5; width: 410; height: 26 }
        TextComponent {
            id: cards
            anchors.centerIn: parent
            font.pixelSize: 24
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 3
        }
        LocalizedText { id: highest; active: false; anchors.centerIn: parent; key: "champion_details.max_level"; font.pixelSize: 24 }
    }

    ChampionDetailsAbilityInfoUiView {
        id: info
        healthText: health.value
        healthUpgradeText: health.growth
        damageText: damage.value
        damageUpgradeText: damage.growth
        dpsText: dps.value
        dpsUpgradeText: dps.growth
        defenseText: defense.value
        attackSpeedText: speed.value
        attackRangeText: range.value
        abilityNameText: ability
        abilityDescriptionText: description
        x: 24
        y: 492
        width: card.width - 48

        Grid {
            columns: 2
            spacing: 12

            Stat { id: health; key: "champion_details.health" }
            Stat { id: damage; key: "champion_details.damage" }
            Stat { id: dps; key: "champion_details.dps" }
            Stat { id: defense; key: "champion_details.defense" }
            Stat { id: speed; key: "champion_details.attack_speed" }
            Stat { id: range; key: "champion_details.attack_range" }
        }
        Rectangle {
            y: 216
            width: parent.width
            height: 256
            radius: 24
            color: "#3b2675"

            TextComponent {
                id: ability
                x: 22
                y: 16
                width: parent.width - 44
                shrinks: true
                font.pixelSize: 32
                font.weight: Font.Black
                color: "#ffd24a"
            }
            TextComponent {
                id: description
                x: 22
                y: 64
                width: parent.width - 44
                wraps: true
                font.pixelSize: 25
                font.bold: true
            }
        }
    }
}
