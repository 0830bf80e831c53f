#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
using TileModifierReceiverSpecificationClasses =
    Base::Classes<BackLineTileModifierReceiver, FrontLineTileModifierReceiver, EnemyTileModifierReceiver,
        InstigatorTileModifierReceiver, RandomTileModifierReceiver>;
RECORD_FAMILY(TileModifierReceiverSpecification, IConfigurableAsset, TileModifierReceiverSpecificationClasses)

RECORD(BackLineTileModifierReceiver, TileModifierReceiverSpecification, FIELD(NumberOfRows))

RECORD(FrontLineTileModifierReceiver, TileModifierReceiverSpecification, FIELD(NumberOfRows))

RECORD(EnemyTileModifierReceiver, TileModifierReceiverSpecification)

RECORD(InstigatorTileModifierReceiver, TileModifierReceiverSpecification)

RECORD(RandomTileModifierReceiver, TileModifierReceiverSpecification)
}
