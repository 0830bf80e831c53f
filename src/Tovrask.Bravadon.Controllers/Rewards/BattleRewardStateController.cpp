#include "Tovrask.Bravadon.Controllers/Rewards/BattleRewardStateController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArtifactAndSynergyTileHighlighter.h"
#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardViewDataLoader.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Synergies/PlayerSynergyController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardStateModel.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleRewardTutorialUiView.h"

namespace Tovrask::Bravadon::Controllers
{

BattleRewardStateController::BattleRewardStateController(BattleRewardStateArgs args, Controllers::Context& context)
    : StateController(context, "BattleRewardState", ScreenType::Transparent), args(std::move(args))
{
    PopStateOnBackButtonPressed = false;
}

BattleRewardStateController::~BattleRewardStateController() = default;

std::optional<Data::CurrencyStatusSettings> BattleRewardStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .HideCurrencyStatusPanel = args.ShowInitialTutorial,
        .HideVaultIcon = true,
        .SoftCurrencyVisible = false,
    };
}

Task<> BattleRewardStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    model = std::make_unique<Logic::BattleRewardStateModel>(
        Context().Application, Context().User.CurrentPlayer(), GetStateAsset<Config::BattleRewardStateConfig>());
}

void BattleRewardStateController::OnCreate()
{
    StateController::OnCreate();
    highlighter = std::make_unique<ArtifactAndSynergyTileHighlighter>(
        *args.SimulationController, AssetFactory(), Context().Application.Catalogs);
    // Opponents with fewer artifacts than the player get one more artifact.
    model->GenerateMissingOpponentArtifactRewards();

    Views::BattleRewardStateUiView& view = UiView();
    Listen(view.OnRewardSelected, &BattleRewardStateController::Select);
    Listen(view.OnRewardDetailsClicked, &BattleRewardStateController::ShowDetails);
    Listen(view.OnRewardClaimed, &BattleRewardStateController::Claim);
    Listen(view.ReRollUiView().OnReRollButtonClicked(), &BattleRewardStateController::ReRoll);
    view.ReRollUiView().Init(model->GetReRollFreeText(), model->GetReRollPrice());
    view.ReRollUiView().SetReRollActive(Context().Application.OnboardingContext.WasShopIntroduced());
    LoadRewards();
    view.ShowRewards(rewards);
    schedule = {NewSpeechDialogAutoOpen(Context(), *this)};
    if (args.ShowInitialTutorial)
        ShowTutorial();
}

// While the tutorial explains the rewards, its own pictures cover the cards.
void BattleRewardStateController::ShowTutorial()
{
    Context().Application.OnboardingContext.SetArtifactsIntroAsDone();
    const Host::ScenePointer tutorial = &UiView().InstantiateTutorialOverlay();
    tutorial->SetRewards(rewards);
    // This event is raised when no further dialog opens.
    Listen(Context().AutoOpenSolver->OnPassAllTriggers,
        [tutorial]
        {
            if (tutorial)
                tutorial->PlayTransitionOut();
        });
}

void BattleRewardStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (rewards.empty())
        return Leave(); // No champion needs stamina, or there is nothing left to win.

    // Closing the details already takes most of this frame, so the card is claimed in the next frame.
    if (cardChosenInDetails)
        claimTimer = MainLoop::After(/*time=*/{}, [this] { Claim(*cardChosenInDetails); });
}

void BattleRewardStateController::LoadRewards()
{
    rewards = LoadRewardViewData(model->GetRewards(), Context().Application.Catalogs, AssetFactory(),
        Context().User.CurrentPlayer()->Army.Get());
}

// ---- The effects of the selected reward ----

void BattleRewardStateController::Select(int card)
{
    if (card == selectedCard)
        return;

    selectedCard = card;
    HideEffects();
    const Data::IRewardViewData& reward = *At(rewards, card);
    OnRewardSelected.Raise(reward);
    if (const auto* artifact = dynamic_cast<const Data::ArtifactRewardViewData*>(&reward))
    {
        UiView().SelectCard(card, /*helpsArmy=*/artifact->HasActiveSynergy);
        ShowEffects(*artifact);
    }
    else
    {
        UiView().SelectCard(card, /*helpsArmy=*/true);
        ShowEffects(*As<const Data::ChampionRewardViewData>(&reward));
    }
}

void BattleRewardStateController::ShowEffects(const Data::ChampionRewardViewData& reward) const
{
    if (!reward.CharacterRewardData || reward.CharacterRewardData->IsMaxLevel)
        return; // The reward is stamina, or coins for a champion at the highest level.

    const std::string& champion = reward.CharacterRewardData->CharacterId;
    highlighter->HighlightTilesAffectedByChampion(champion);
    args.PlayerSynergies->OnSelectChampionReward(champion);
}

void BattleRewardStateController::ShowEffects(const Data::ArtifactRewardViewData& reward) const
{
    highlighter->HighlightTilesAffectedByArtifact(
        reward.ArtifactId, Need(reward.ViewConfig), Simulation::TileSide::Bottom);
    PreviewInPanel(reward);

    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const auto& artifact = Need(catalogs.ArtifactsCatalog->GetEntry(reward.ArtifactId)).Specification();
    MarkHero(Simulation::IsKind(artifact.ArtifactType, Simulation::ArtifactKind::Hero));
}

// Shows the player's artifacts as they would be with this reward.
void BattleRewardStateController::PreviewInPanel(const Data::ArtifactRewardViewData& reward) const
{
    ArtifactPanelController::Artifacts artifacts; // copies, because the player's own artifacts must not change
    for (const Ref<Data::ArtifactData>& artifact : Context().User.CurrentPlayer()->Army->Artifacts)
        artifacts.Add(Clone(artifact));
    Logic::AddArtifact(artifacts, reward.ArtifactId, /*count=*/1);
    args.PlayerArtifacts->Update(artifacts);
    Views::IArtifactPanelUiView& panel = args.PlayerArtifacts->UiView();
    panel.ScrollToTop();
    panel.BringToTop(reward.ArtifactId);
    panel.ShowPotentialTier(reward.ArtifactId, reward.CurrentArtifactTier, reward.PotentialArtifactTier);
}

// Does not reset the hero's mark and the artifact panel. All cards are of the same kind, so the next selected artifact
// updates both.
void BattleRewardStateController::HideEffects() const
{
    highlighter->ResetAllTileColors();
    args.PlayerSynergies->OnClaimChampionReward();
}

void BattleRewardStateController::MarkHero(bool isAffected) const
{
    if (Views::HeroWorldView* const hero = args.SimulationController->ViewSystemData().PlayerHeroWorldView)
        hero->SetHeroAffectedByReward(isAffected);
}

// ---- What the player does ----

// Opens the details of a champion. Other cards have no button for this.
void BattleRewardStateController::ShowDetails(int card)
{
    const auto& reward = *As<const Data::ChampionRewardViewData>(At(rewards, card).get());
    const Data::ChampionPanelData& champion = reward.Champion.ChampionPanelData;
    std::vector<Data::ChampionPanelData> championsWithStamina; // The details show the stamina of these champions.
    if (champion.StaminaData)
        championsWithStamina.push_back(champion);

    PushState(NewChampionDetailsState(Context(),
        {
            .ChampionId = champion.ChampionId(),
            .ChampionLevel = std::max(champion.Level, 1),
            .Champions = std::move(championsWithStamina),
            .FavoritesButtonEnabled = false,
            .UseButtonEnabled = true,
            .UseRoundRewardsSelectText = true,
            .OnUseChampionButtonClicked = [this, card](const std::string&, int) { cardChosenInDetails = card; },
            .ForceUseButton = true,
            .PreviousStateId = Id(),
        }));
}

void BattleRewardStateController::ReRoll()
{
    if (!model->CanRewardsBeUsed()) // The time of the dungeon is over.
        return PushState(MessageBoxFactory::CreatePurchaseMessage(Context(), Data::PurchaseNotice::OfferHasEnded));
    if (!model->TryReRollRewards())
        return PushCurrencyShop(Context(), *this);

    selectedCard = -1; // No card is selected.
    HideEffects();
    MarkHero(/*isAffected=*/false);
    args.PlayerArtifacts->Update(Context().User.CurrentPlayer()->Army->Artifacts);
    Need(Context().CurrencyStatusController).UpdateCurrencyStatus();
    LoadRewards();
    UiView().ReRollUiView().UpdatePrice(model->GetReRollPrice());
    UiView().SwapRewards(rewards);
}

// The reward flies from its card to its place.
void BattleRewardStateController::Claim(int card)
{
    const Data::IRewardViewData& reward = *At(rewards, card);
    const Views::BattleRewardCardUiView& view = *At(UiView().RewardCards(), card);
    model->ClaimReward(reward.RewardGuid, Host::Stage::Current().Screen().CenterOf(view));
    if (dynamic_cast<const Data::ArtifactRewardViewData*>(&reward))
        Context().Application.OnboardingContext.Progress.TryAddStep(Data::PrologueTutorialStep::ArtifactSelected);
    OnRewardClaimed.Raise(reward);
    Leave();
}

void BattleRewardStateController::Leave()
{
    claimTimer.End();
    StopListening();
    HideEffects();
    MarkHero(/*isAffected=*/false);
    args.PlayerArtifacts->UiView().ScrollToTop();
    if (rewards.empty())
        model->GoOnToBattle(); // If the player has chosen a reward, ClaimReward has already done this.
    args.OnRewardClaimed();
    PopState();
}

State NewBattleRewardState(Context& context, BattleRewardStateArgs args)
{
    return std::make_shared<BattleRewardStateController>(std::move(args), context);
}

}
