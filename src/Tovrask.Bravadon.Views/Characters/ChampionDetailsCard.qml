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

    abilityInfo: info
    progressBar: frame.progress
    levelBadge: frame.level
    championTexture: picture
    championClassIcon: classIcon
    championClassButton: championClass
    championOriginIcon: originIcon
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

    CharacterCard {
        id: frame
        color: card.originColor
        rarityColor: card.rarityColor
        height: card.height

        ImageComponent {
            id: picture; x: 110; y: 72; width: 400; height: 326; keepsShape: true
            overlay: Qt.alpha(Theme.ink, card.isLocked ? 0.6 : 0)
        }
        Pressable {
            id: championClass; x: 40; y: 80; width: 80; height: 80
            Plate { anchors.fill: parent }
            Icon { id: classIcon; x: 12; y: 9 }
        }
        Pressable {
            id: origin; x: 40; y: championClass.active ? 166 : 80; width: 80; height: 80
            Plate { anchors.fill: parent }
            Icon { id: originIcon; x: 12; y: 9 }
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
        width: card.width - 48

        Grid {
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
        CharacterAbility { id: ability; y: 218; height: 194; description.size: 26 }
    }
}
