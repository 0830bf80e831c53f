#include "Tovrask.Bravadon.Controllers/Onboarding/ChampionIntroductionTutorialStateController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

ChampionIntroductionTutorialStateController::ChampionIntroductionTutorialStateController(Controllers::Context& context)
    : StateController(context, "ChampionIntroductionTutorialState", ScreenType::Transparent)
{
}

void ChampionIntroductionTutorialStateController::OnCreate()
{
    StateController::OnCreate();
    Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const auto& config = Context().Application.Configurations.GetTutorialConfiguration(player.Army->Hero->Id);
    for (const Config::ChampionCatalogEntry* champion : config.playerHeroChampions)
    {
        UiView().AddChampion(
            MakeChampionCard({.CatalogEntry = champion}), Localizer::Instance().GetText(champion->championNameKey));
        // The champion's card flies into the next hub. The amount is 0, because the player already has the champion.
        Logic::EnqueueHubReward(player, Logic::GetHubReward(Data::CurrencyData(champion->upgradeCurrency, 0)));
    }
    Context().Application.OnboardingContext.Progress.TryAddStep(Data::PrologueTutorialStep::ChampionInformation);
}

void ChampionIntroductionTutorialStateController::OnIdle()
{
    if (std::exchange(shouldShowSpeech, false))
        PushState(NewSpeechDialogState(Context(), {.DialogId = "prologueIntroChampions"}));
    else
        PopState(); // The dialog has ended.
}

State NewChampionIntroductionTutorialState(Context& context)
{
    return std::make_shared<ChampionIntroductionTutorialStateController>(context);
}

}
