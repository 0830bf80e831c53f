#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(ArtifactTier, IConfigurableAsset, MEMBER(CountRequirement), MEMBER(LogicalModifier))

using ArtifactTypeClasses = Base::Classes<ArtifactType, ChampionArtifactType, UniversalArtifactType, HeroArtifactType,
    ClassOriginArtifactType, CurseArtifactType>;
RECORD_FAMILY(ArtifactType, IConfigurableAsset, ArtifactTypeClasses)

RECORD(ChampionArtifactType, ArtifactType)

RECORD(UniversalArtifactType, ArtifactType)

RECORD(HeroArtifactType, ArtifactType)

RECORD(ClassOriginArtifactType, ArtifactType, MEMBER(ClassOriginType), MEMBER(RequiredChampions),
    MEMBER(RequiredOtherChampions), MEMBER(OtherChampionsNeedToHaveDifferentClass))

RECORD(CurseArtifactType, ArtifactType, MEMBER(RequiredChampions))

RECORD(ArtifactSpecification, IConfigurableAsset, MEMBER(ArtifactType), MEMBER(Tiers), MEMBER(LogicalModifiers))
}
