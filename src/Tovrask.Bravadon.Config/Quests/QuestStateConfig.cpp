#include "Tovrask.Bravadon.Config/Quests/QuestStateConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(QuestStateConfig, StateConfig,
    FIELD(catchUpBannerLocalizationKey),
    FIELD(catchUpBannerLocalizationKeyPremium))

}
