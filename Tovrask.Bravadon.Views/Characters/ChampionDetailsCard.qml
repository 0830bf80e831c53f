import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The champion in full, above its numbers and its ability.
ChampionDetailsCardView {
    id: card

    abilityInfo: info
    progressBar: frame.progress
    levelBadge: frame.level
    championTexture: picture
    championClassIcon: championClass
    championOriginIcon: origin
    championNameText: frame.name
    championRarityText: frame.rarity
    width: 620
    height: 990

    CharacterCard {
        id: frame
        color: card.originColor
        height: card.height

        ImageComponent { id: picture; x: 110; y: 72; width: 400; height: 326; keepsShape: true }
        ImageComponent { id: championClass; x: 42; y: 96; width: 64; height: 64; keepsShape: true }
        ImageComponent { id: origin; x: 42; y: 172; width: 64; height: 64; keepsShape: true }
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
        abilityNameText: ability.title
        abilityDescriptionText: ability.description
        x: 24
        y: 488
        width: card.width - 48

        Grid {
            columns: 2
            columnSpacing: Theme.gapSmall
            rowSpacing: 10

            CharacterStat { id: health; key: "champion_details.health" }
            CharacterStat { id: damage; key: "champion_details.damage" }
            CharacterStat { id: dps; key: "champion_details.dps" }
            CharacterStat { id: defense; key: "champion_details.defense" }
            CharacterStat { id: speed; key: "champion_details.attack_speed" }
            CharacterStat { id: range; key: "champion_details.attack_range" }
        }
        CharacterAbility { id: ability; y: 218; height: 244; description.size: Theme.fontBody }
    }
}
