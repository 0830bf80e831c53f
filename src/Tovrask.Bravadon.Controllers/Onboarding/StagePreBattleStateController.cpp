#include "Tovrask.Bravadon.Controllers/Onboarding/StagePreBattleStateController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/StageRewardsClaimer.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

StagePreBattleStateController::StagePreBattleStateController(
    Controllers::Context& context, const Config::BattleStageConfig& stage, bool enableCloseButton)
    : StateController(context, "StagePreBattleState", ScreenType::Transparent),
      stage(stage),
      enableCloseButton(enableCloseButton)
{
    IgnoreTutorialBackButtonBehaviour = enableCloseButton;
}

void StagePreBattleStateController::OnCreate()
{
    StateController::OnCreate();
    // If the player has opened this popup for information, a close button replaces the start button.
    UiView().SetCloseButtonVisibility(enableCloseButton);
    UiView().SetStartButtonVisibility(!enableCloseButton);
    ShowTexts();
    ShowLineUp();
    for (const auto& reward : GetRewardViewDataList(Context(), AssetFactory(), stage))
        UiView().Rewards().AddReward(reward);

    Logic::TutorialProgress& progress = Context().Application.OnboardingContext.Progress;
    progress.TryAddStep("stage-show");
    Listen(UiView().CloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().BattleButtonClicked(),
        [this, &progress]
        {
            progress.TryAddStep("stage-click");
            StartButtonClicked.Raise();
            PopState();
        });
    Listen(UiView().Rewards().OnPressStageReward, [this](const Views::TooltipPlace& place, Data::StageRewardType type)
        { Tooltip().PresentStageRewardTooltip(place, type); });
}

void StagePreBattleStateController::ShowTexts()
{
    const Config::PrologueConfig& prologue = Context().Application.Configurations.PrologueConfig;
    const int index = prologue.GetStageIndex(stage.id);
    const Localizer& localizer = Localizer::Instance();
    const auto text = [&](const char* part)
    { return localizer.GetText(Format("prologue.stage_{0}.{1}", index, part)); };
    UiView().SetTitleContent(text("title"),
        localizer.GetText("prologue.stage_subtitle", index + 1, prologue.prologStages.size()), text("description"),
        localizer.GetText("prologue.stage_hint", text("hint")));
}

void StagePreBattleStateController::ShowLineUp()
{
    std::vector<Views::StagePopupFighterUiView::Content> fighters;
    const Config::HeroCatalogEntry* hero = stage.hero.heroEntry;
    if (hero && Context().Application.OnboardingContext.IsOpponentHeroEnabled())
    {
        fighters.push_back({
            .Icon = AssetFactory().Load<Config::HeroViewConfig>(hero->viewConfig).heroIconHead,
            .Frame = Need(hero->rarity).heroDetailsRarityBorderSprite,
            .LevelBadge = Need(hero->rarity).characterLevelBadge,
            .Level = stage.hero.level,
        });
    }
    for (const Config::StageChampionPlaced& placed : stage.champions)
    {
        if (placed.champion)
            fighters.push_back({.Icon = placed.champion->iconChampion, .Frame = placed.champion->iconRarity});
    }
    UiView().SetLineUp(fighters);
}

State NewStagePreBattleState(Context& context, const Config::BattleStageConfig& stage, bool enableCloseButton)
{
    return std::make_shared<StagePreBattleStateController>(context, stage, enableCloseButton);
}

}
