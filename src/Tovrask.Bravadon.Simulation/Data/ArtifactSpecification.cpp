#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(ArtifactTier, IConfigurableAsset, FIELD(CountRequirement), FIELD(LogicalModifier))

using ArtifactTypeClasses = Classes<ArtifactType, ChampionArtifactType, UniversalArtifactType, HeroArtifactType,
    ClassOriginArtifactType, CurseArtifactType>;
RECORD_FAMILY(ArtifactType, IConfigurableAsset, ArtifactTypeClasses)

RECORD(ChampionArtifactType, ArtifactType)

RECORD(UniversalArtifactType, ArtifactType)

RECORD(HeroArtifactType, ArtifactType)

RECORD(ClassOriginArtifactType, ArtifactType, FIELD(ClassOriginType), FIELD(RequiredChampions),
    FIELD(RequiredOtherChampions), FIELD(OtherChampionsNeedToHaveDifferentClass))

RECORD(CurseArtifactType, ArtifactType, FIELD(RequiredChampions))

RECORD(ArtifactSpecification, IConfigurableAsset, FIELD(ArtifactType), FIELD(Tiers), FIELD(LogicalModifiers))

bool ArtifactType::IsAffected(const IConfigurableAsset*) const { return false; }

bool ArtifactType::IsActive(const std::vector<const IConfigurableAsset*>&) const { return true; }

bool UniversalArtifactType::IsAffected(const IConfigurableAsset* specification) const
{
    return dynamic_cast<const ChampionSpecification*>(specification) != nullptr;
}

bool HeroArtifactType::IsAffected(const IConfigurableAsset* specification) const
{
    return dynamic_cast<const HeroSpecification*>(specification) != nullptr;
}

bool ClassOriginArtifactType::IsAffected(const IConfigurableAsset* specification) const
{
    const auto* champion = dynamic_cast<const ChampionSpecification*>(specification);
    return champion && champion->IsOfType(Need(ClassOriginType));
}

bool ClassOriginArtifactType::IsActive(const std::vector<const IConfigurableAsset*>& specifications) const
{
    int32_t affected = 0;
    int32_t others = 0;
    for (const IConfigurableAsset* specification : specifications)
    {
        if (IsAffected(specification))
            ++affected;
        else if (dynamic_cast<const ChampionSpecification*>(specification))
            ++others;
    }
    // If more champions are affected than required, the rest may count as other champions.
    if (affected > RequiredChampions && !OtherChampionsNeedToHaveDifferentClass)
        others += affected - RequiredChampions;
    return affected >= RequiredChampions && others >= RequiredOtherChampions;
}

bool CurseArtifactType::IsActive(const std::vector<const IConfigurableAsset*>& specifications) const
{
    const auto isChampion = [](const IConfigurableAsset* specification)
    { return dynamic_cast<const ChampionSpecification*>(specification) != nullptr; };
    return std::ranges::count_if(specifications, isChampion) >= RequiredChampions;
}

int32_t ArtifactSpecification::GetArtifactTier(int32_t artifactCount) const
{
    for (size_t tier = Tiers.size(); tier > 0; --tier)
        if (Tiers[tier - 1]->CountRequirement <= artifactCount)
            return static_cast<int32_t>(tier);
    return 0; // There are too few copies for the first tier.
}

const ArtifactTier* ArtifactSpecification::GetTierSpecification(int32_t artifactCount) const
{
    const int32_t tier = GetArtifactTier(artifactCount);
    return tier == 0 ? nullptr : At(Tiers, tier - 1);
}

bool ArtifactSpecification::IsAffected(const IConfigurableAsset* specification) const
{
    return Need(ArtifactType).IsAffected(specification);
}

}
