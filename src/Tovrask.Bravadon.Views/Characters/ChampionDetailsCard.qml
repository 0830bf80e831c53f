import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

// A card with a large picture of a champion, above its stats and its ability.
ChampionDetailsCardView {
    id: card

    property alias flash: frame.flash
    property alias shaking: frame.shaking
    property alias isLocked: frame.isLocked
    readonly property alias level: frame.level
    readonly property alias ability: ability
    readonly property alias picture: picture
    readonly property point abilityPlace: Qt.point(info.x + ability.x, info.y + ability.y)

    abilityInfo: info
    progressBar: frame.progress
    levelBadge: frame.level
    championTexture: picture
    championClassIcon: championClass.icon
    championClassButton: championClass
    championOriginIcon: origin.icon
    championOriginButton: origin
    championNameText: frame.name
    championRarityText: frame.rarity
    championStaminaView: stamina
    favoriteButton: favorite
    healthFieldButton: health
    attackFieldButton: damage
    dpsFieldButton: dps
    defenseFieldButton: defense
    attackRateFieldButton: speed
    rangeFieldButton: range
    abilityFieldButton: ability
    width: 620
    height: 930

    component Emblem: Pressable {
        readonly property alias icon: icon

        width: 80
        height: 80

        Plate { anchors.fill: parent }
        Icon { id: icon; x: 12; y: 9 }
    }

    CharacterCard {
        id: frame
        color: card.originColor
        rarityColor: card.rarityColor
        height: card.height

        ImageComponent {
            id: picture; x: (card.width - width) / 2; y: 72; width: 400; height: 326; keepsShape: true
            overlay: Qt.alpha(Theme.ink, card.isLocked ? 0.6 : 0)
        }
        Column {
            x: 40
            y: 80
            spacing: Theme.gapTiny

            Emblem { id: championClass }
            Emblem { id: origin }
        }
    }
    ChampionStamina { id: stamina; active: false; x: (card.width - width) / 2; y: 420; scale: 2 }
    FavoriteButton { id: favorite; active: false; x: card.width - width - 40; y: 140 }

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
        abilityNameText: ability.title
        abilityDescriptionText: ability.description
        championAbilityIcon: ability.icon
        x: 24
        y: 488
        width: card.width - 2 * x

        Grid {
            id: stats
            columns: 2
            columnSpacing: Theme.gapSmall
            rowSpacing: 10

            CharacterStat { id: health; key: "champion_details.health"; icon: "sprites/symbols/Heart.svg" }
            CharacterStat { id: damage; key: "champion_details.damage"; icon: "sprites/symbols/Blademaster.svg" }
            CharacterStat { id: dps; key: "champion_details.dps"; icon: "sprites/symbols/Battle.svg" }
            CharacterStat { id: defense; key: "champion_details.defense"; icon: "sprites/symbols/Knight.svg" }
            CharacterStat { id: speed; key: "champion_details.attack_speed"; icon: "sprites/symbols/Clock.svg" }
            CharacterStat { id: range; key: "champion_details.attack_range"; icon: "sprites/symbols/Ranger.svg" }
        }
        CharacterAbility { id: ability; y: stats.height + Theme.gapSmall; height: 194; description.size: 26 }
    }
}
