#include "Tovrask.Bravadon.Config/News/NewsStateConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(GameGuideIntroStateConfig, StateConfig,
    FIELD(tooltipUiView))

RECORD(NewsStateConfig, StateConfig)

}
