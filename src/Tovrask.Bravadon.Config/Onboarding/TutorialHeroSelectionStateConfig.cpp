#include "Tovrask.Bravadon.Config/Onboarding/TutorialHeroSelectionStateConfig.h"

#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(TutorialHeroSelectionStateConfig, StateConfig,
    FIELD(heroChoiceOne),
    FIELD(heroChoiceTwo),
    FIELD(rewardTrackRewardsJson))

}
