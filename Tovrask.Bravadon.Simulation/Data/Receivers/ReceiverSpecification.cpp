#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(DistanceOrder, VALUE(Nearest, "Nearest"), VALUE(Farthest, "Farthest"))

ENUM(ChampionLevelReceiverOrder, VALUE(Lowest, "Lowest"), VALUE(Highest, "Highest"))

using ReceiverSpecificationClasses = Base::Classes<AllAlliesReceiver, AllEnemiesReceiver, AllSummonsReceiver,
    AroundReceiver, BattleModifierOriginTargetReceiver, ChampionDistanceReceiver, ChampionLevelReceiver, ClassReceiver,
    EnemyReceiver, HeroReceiver, HighestHealthReceiver, HighestManaReceiver, InstigatorReceiver, LineReceiver,
    LowestHealthReceiver, OriginReceiver, RandomReceiver, RaycastReceiver, SelfReceiver, TriggerSourceReceiver>;
RECORD_FAMILY(ReceiverSpecification, IConfigurableAsset, ReceiverSpecificationClasses, MEMBER(IncludeDeadCandidates),
    MEMBER(ExcludeMinions), MEMBER(ExcludeSelf), MEMBER(Exclude), MEMBER(IncludeOnly), MEMBER(Filters))

RECORD(AllAlliesReceiver, ReceiverSpecification)

RECORD(AllEnemiesReceiver, ReceiverSpecification)

RECORD(AllSummonsReceiver, ReceiverSpecification)

RECORD(AroundReceiver, ReceiverSpecification, MEMBER(IncludeInstigator), MEMBER(AroundTargetEnemy),
    MEMBER(ExcludeTargetEnemy), MEMBER(ShouldBeEnemy), MEMBER(Distance))

RECORD(BattleModifierOriginTargetReceiver, ReceiverSpecification)

RECORD(ChampionDistanceReceiver, ReceiverSpecification, MEMBER(ShouldBeEnemy), MEMBER(ExcludeTargetEnemy),
    MEMBER(Amount), MEMBER(Order))

RECORD(ChampionLevelReceiver, ReceiverSpecification, MEMBER(Order), MEMBER(ShouldBeEnemy))

RECORD(ClassReceiver, ReceiverSpecification, MEMBER(ClassSpecification), MEMBER(ShouldBeEnemy))

RECORD(EnemyReceiver, ReceiverSpecification)

RECORD(HeroReceiver, ReceiverSpecification)

RECORD(HighestHealthReceiver, ReceiverSpecification, MEMBER(ShouldBeEnemy))

RECORD(HighestManaReceiver, ReceiverSpecification, MEMBER(ShouldBeEnemy))

RECORD(InstigatorReceiver, ReceiverSpecification)

RECORD(LineReceiver, ReceiverSpecification, MEMBER(Length), MEMBER(ShouldBeEnemy))

RECORD(LowestHealthReceiver, ReceiverSpecification, MEMBER(ShouldBeEnemy))

RECORD(OriginReceiver, ReceiverSpecification, MEMBER(OriginSpecification), MEMBER(ShouldBeEnemy))

RECORD(RandomReceiver, ReceiverSpecification, MEMBER(Amount), MEMBER(ShouldBeEnemy))

RECORD(RaycastReceiver, ReceiverSpecification, MEMBER(ShouldBeEnemy))

RECORD(SelfReceiver, ReceiverSpecification)

RECORD(TriggerSourceReceiver, ReceiverSpecification)
}
