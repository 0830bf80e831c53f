#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
ENUM(DistanceOrder, VALUE(Nearest), VALUE(Farthest))

ENUM(ChampionLevelReceiverOrder, VALUE(Lowest), VALUE(Highest))

using ReceiverSpecificationClasses = Classes<AllAlliesReceiver, AllEnemiesReceiver, AllSummonsReceiver, AroundReceiver,
    BattleModifierOriginTargetReceiver, ChampionDistanceReceiver, ChampionLevelReceiver, ClassReceiver, EnemyReceiver,
    HeroReceiver, HighestHealthReceiver, HighestManaReceiver, InstigatorReceiver, LineReceiver, LowestHealthReceiver,
    OriginReceiver, RandomReceiver, RaycastReceiver, SelfReceiver, TriggerSourceReceiver>;
RECORD_FAMILY(ReceiverSpecification, IConfigurableAsset, ReceiverSpecificationClasses, FIELD(IncludeDeadCandidates),
    FIELD(ExcludeMinions), FIELD(ExcludeSelf), FIELD(Exclude), FIELD(IncludeOnly), FIELD(Filters))

RECORD(AllAlliesReceiver, ReceiverSpecification)

RECORD(AllEnemiesReceiver, ReceiverSpecification)

RECORD(AllSummonsReceiver, ReceiverSpecification)

RECORD(AroundReceiver, ReceiverSpecification, FIELD(IncludeInstigator), FIELD(AroundTargetEnemy),
    FIELD(ExcludeTargetEnemy), FIELD(ShouldBeEnemy), FIELD(Distance))

RECORD(BattleModifierOriginTargetReceiver, ReceiverSpecification)

RECORD(ChampionDistanceReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy), FIELD(ExcludeTargetEnemy),
    FIELD(Amount), FIELD(Order))

RECORD(ChampionLevelReceiver, ReceiverSpecification, FIELD(Order), FIELD(ShouldBeEnemy))

RECORD(ClassReceiver, ReceiverSpecification, FIELD(ClassSpecification), FIELD(ShouldBeEnemy))

RECORD(EnemyReceiver, ReceiverSpecification)

RECORD(HeroReceiver, ReceiverSpecification)

RECORD(HighestHealthReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy))

RECORD(HighestManaReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy))

RECORD(InstigatorReceiver, ReceiverSpecification)

RECORD(LineReceiver, ReceiverSpecification, FIELD(Length), FIELD(ShouldBeEnemy))

RECORD(LowestHealthReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy))

RECORD(OriginReceiver, ReceiverSpecification, FIELD(OriginSpecification), FIELD(ShouldBeEnemy))

RECORD(RandomReceiver, ReceiverSpecification, FIELD(Amount), FIELD(ShouldBeEnemy))

RECORD(RaycastReceiver, ReceiverSpecification, FIELD(ShouldBeEnemy))

RECORD(SelfReceiver, ReceiverSpecification)

RECORD(TriggerSourceReceiver, ReceiverSpecification)

const EnemyReceiver& EnemyReceiver::Default()
{
    static const EnemyReceiver receiver;
    return receiver;
}
}
