#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterLooks.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopups.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float RevealSeconds = 2.5f; // time until the card of a new hero has turned

// The tooltip is centred above its arrow.
constexpr Views::TooltipSettingsData Above{{112, 26}, Views::TooltipArrowPosition::Bottom, {0, 26}};

HeroDetailsStateArgs WithFlagsOfMode(HeroDetailsStateArgs args)
{
    const bool isPopup = args.PresentInOpponentMode || args.PresentInFeatureShopMode;
    args.ShouldShowSingleHero |= isPopup;
    args.BlockUpgradeHint |= isPopup;
    args.ShouldHideCurrencyStatusPanel |= args.PresentInOpponentMode;
    args.ShouldHideButtons |= args.PresentInOpponentMode;
    args.ShouldHideProgressBar |= args.PresentInOpponentMode;
    return args;
}

ScreenType ScreenTypeOf(const HeroDetailsStateArgs& args)
{
    return WithFlagsOfMode(args).ShouldShowSingleHero ? ScreenType::Transparent : ScreenType::Opaque;
}

}

HeroDetailsStateController::HeroDetailsStateController(HeroDetailsStateArgs args, Controllers::Context& context)
    : StateController(context, "HeroDetailsState", ScreenTypeOf(args)), StateArgs(WithFlagsOfMode(std::move(args)))
{
}

std::optional<Data::CurrencyStatusSettings> HeroDetailsStateController::CurrencyStatusSettings()
{
    const bool isTutorialDone = Context().User.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
    return Data::CurrencyStatusSettings{
        .HideCurrencyStatusPanel = StateArgs.ShouldHideCurrencyStatusPanel || StateArgs.IsFocusMode,
        .AllowCurrencyRedirects = !StateArgs.BlockCurrencyRedirects && isTutorialDone && !StateArgs.Offer,
        .PrestigePointsVisible = !StateArgs.ShouldHidePrestigePoints && !StateArgs.Offer,
        .TokensVisible = StateArgs.Offer.has_value(),
    };
}

void HeroDetailsStateController::OnCreate()
{
    StateController::OnCreate();
    model.emplace(Context().User, Context().Application, GetStateAsset<Config::HeroDetailsStateConfig>(),
        Logic::HeroDetailsModelParams{
            .HeroId = StateArgs.HeroId,
            .SpecificHeroLevel = StateArgs.SpecificHeroLevel,
            .IsFocusMode = StateArgs.IsFocusMode,
            .HeroesList = StateArgs.HeroesList,
            .CustomArmy = StateArgs.CustomArmy,
            .DuplicatesToAward = StateArgs.DuplicatesToAward,
        });
    if (StateArgs.OnUpgradeHero)
        Listen(model->OnUpgradeHero, StateArgs.OnUpgradeHero);

    ListenToView();
    ApplyLayout();
    ShowHero();
    UiView().SelectionPanel().ScrollToHero(StateArgs.HeroId);
    tutorial.emplace(Context(), *this, UiView(), *model);
    schedule = {NewSpeechDialogAutoOpen(Context(), *this,
        {
            .OnShowDialog = [this] { tutorial->OnShowDialog(); },
            // A new hero speaks at the bottom of the screen. Higher up, the speaker would cover the hero's picture.
            .PartToRead = StateArgs.ShowIntroDialog ? nullptr : &UiView().HeroInfo().Artifacts(),
        })};
    if (StateArgs.DuplicatesToAward > 0)
        return PresentAsNew(); // plays its own animation, and enqueues the intro dialog afterwards

    EnqueueIntroDialog();
    if (StateArgs.CanPlayEnterAnimation)
        UiView().PlayIntroScalingTimeline();
}

void HeroDetailsStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock.Unlock(); // The card of a new hero may still be turning.
    // While this flag is true, the screen can only be closed by deploying the hero. So the hero is deployed now.
    Context().Application.OnboardingContext.IsOnboardingHero = false;
}

void HeroDetailsStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    model->UpdateAvailableHeroes(); // The player may return from the shop with a new hero.
    ShowLevel();
    ShowButtons();
    ShowHeroes();
}

void HeroDetailsStateController::OnIdle()
{
    ShowHint();
    if (revealedCard) // The card of a new hero has turned, and the hero's dialog is over.
        revealedCard->SetTapToContinueEnable(true);
    const std::string newArtifact = tutorial->TakeArtifactToExplain(); // empty if no upgrade has unlocked an artifact
    if (!newArtifact.empty())
        ExplainArtifact(newArtifact, &UiView().HeroInfo().Artifacts().GetArtifactTransform(newArtifact));
}

void HeroDetailsStateController::ListenToView()
{
    Views::HeroDetailsStateUiView& view = UiView();
    Listen(view.ExitButton().OnClicked, [this] { PopState(); });
    Listen(view.UpgradeButtonUiView().UpgradeButton().OnTapped, &HeroDetailsStateController::Upgrade);
    Listen(view.SelectButton().OnClicked, &HeroDetailsStateController::Select);
    Listen(view.SelectionPanel().OnHeroChanged, &HeroDetailsStateController::SwitchHero);
    Listen(view.OnSwitchHeroSignalReceived, &HeroDetailsStateController::ShowHero);
    Listen(view.OnUpgradeRequestSignalReceived,
        [this]
        {
            ShowHero();
            if (Machine().CurrentState() == this) // Otherwise, a dialog about a new artifact is open.
                ShowHint();
        });
    if (StateArgs.Offer)
        Listen(
            view.PurchaseButton().OnClicked, [this] { PushCharacterOfferPopup(Context(), *this, *StateArgs.Offer); });

    Views::HeroInfoUiView& card = view.HeroInfo();
    Listen(card.ProgressBar().OnProgressBarClicked(), &HeroDetailsStateController::OfferCards);
    Listen(card.PassiveAbilityButton().OnClicked, &HeroDetailsStateController::ExplainPassiveAbility);
    Listen(card.TriggeredAbilityButton().OnClicked, &HeroDetailsStateController::ExplainTriggeredAbility);
    Listen(card.Artifacts().OnArtifactClicked, &HeroDetailsStateController::ExplainArtifact);
    Listen(card.LockedHitpointsButton().OnClicked,
        [this, &card] {
            Tooltip().PresentLockedHpTooltip({&card.LockedHitpointsButton(), Above});
        });
}

void HeroDetailsStateController::ApplyLayout()
{
    Views::HeroDetailsStateUiView& view = UiView();
    view.SetDetailsLockView(StateArgs.IsLocked);
    view.ExitButton().SetActive(!Context().Application.OnboardingContext.IsOnboardingHero);
    view.HeroInfo().ToggleCharacterLevelComponent(!StateArgs.HideLevelBadge);
    // During the tutorial, this button replaces the hit points, because hit points only matter in tournaments.
    view.HeroInfo().LockedHitpointsButton().SetActive(
        !Context().User.CurrentPlayer()->Onboarding->IsInitialTutorialDone());
    if (StateArgs.ShouldShowSingleHero)
        view.SetupHeroSingleView();
    if (StateArgs.Offer)
    {
        view.SelectionPanel().SetActive(false);
        view.PurchaseButton().SetActive(true);
        view.PurchaseButton().SetText(GetPriceText(*StateArgs.Offer, Context()));
    }
}

void HeroDetailsStateController::EnqueueIntroDialog() const
{
    const Config::SpeechDialogEntry* greeting = model->SelectedHeroCatalogEntry().newCardPresentationDialog;
    if (StateArgs.ShowIntroDialog && greeting)
        Logic::EnqueueSpeechDialog(*Context().User.CurrentPlayer(), greeting->id, Id());
}

// The hero's dialog starts after the card has turned.
void HeroDetailsStateController::PresentAsNew()
{
    Views::NewHeroCardPresentationUiView& presentation = UiView().PresentAsNew();
    presentation.SetTitleVisible(model->IsNewcomer());
    presentation.SetTapToContinueEnable(false);
    Listen(presentation.OnContinueClicked(), [this] { PopState(); });
    PlayRarityTimeline(presentation);

    touchLock = Machine().TouchLocker.Lock();
    StateTimerFactory().After(RevealSeconds, TimerBehaviourOnBackground::Tick,
        [this, &presentation]
        {
            touchLock.Unlock();
            revealedCard = &presentation;
            EnqueueIntroDialog();
            Context().AutoOpenSolver->Solve(*this); // Opens the dialog if no other screen covers this one.
        });
}

void HeroDetailsStateController::PlayRarityTimeline(Views::NewHeroCardPresentationUiView& presentation)
{
    using Config::RaritiesCatalog;
    static const std::map<std::string_view, Data::Rarity> rarities{
        {RaritiesCatalog::CommonRarity, Data::Rarity::Common},
        {RaritiesCatalog::RareRarity, Data::Rarity::Rare},
        {RaritiesCatalog::LegendaryRarity, Data::Rarity::Legendary},
        {RaritiesCatalog::MythicRarity, Data::Rarity::Mythic},
    };
    const Config::RaritiesCatalogEntry& entry = Need(model->SelectedHeroCatalogEntry().rarity);
    const auto rarity = rarities.find(entry.id);
    if (rarity == rarities.end())
        return; // There is no animation for other rarities.

    const auto& look = AssetFactory().Load<Config::RaritiesViewConfig>(entry.viewConfig);
    presentation.Play(rarity->second, Views::ToQt(look.glowColor));
}

// ---- Display ----

void HeroDetailsStateController::ShowHero()
{
    const Config::HeroCatalogEntry& hero = model->SelectedHeroCatalogEntry();
    const auto& look = AssetFactory().Load<Config::HeroViewConfig>(hero.viewConfig);
    const auto& rarity = AssetFactory().Load<Config::RaritiesViewConfig>(Need(hero.rarity).viewConfig);
    info = model->GetHeroInfoViewData(look);

    Views::HeroInfoUiView& card = UiView().HeroInfo();
    card.SetHero(info,
        {
            .HeroId = hero.id,
            .Size = look.sizeOnHeroDetails,
            .PassiveAbilityIcon = look.heroPassiveAbilityIcon,
            .TriggeredAbilityIcon = look.heroTriggeredAbilityIcon,
            .OriginColor = Views::ToQt(Need(hero.relatedOrigin).uiColor),
            .RarityColor = Views::ToQt(rarity.cardColor),
        });
    card.SetHeroVfx(look.heroDetailsVfx.RuntimeKeyIsValid() && !StateArgs.IsLocked
                        ? &AssetFactory().Load<AssetBundles::ViewTemplate>(look.heroDetailsVfx)
                        : nullptr);
    ShowLevel();
    card.ProgressBar().SetActive(model->IsUpgradable() && !StateArgs.ShouldHideProgressBar);
    ShowArtifacts();
    ShowButtons();
    ShowHeroes();
}

void HeroDetailsStateController::ShowLevel()
{
    UiView().HeroInfo().SetUpInfo(
        model->GetSelectedHeroData(), model->HasEnoughDuplicatesToUpgrade(model->SelectedHeroCatalogEntry()));
}

void HeroDetailsStateController::ShowArtifacts()
{
    Views::ArtifactsPanelUiView& panel = UiView().HeroInfo().Artifacts();
    panel.RemoveAll();
    for (const Data::HeroArtifactViewData& artifact : info.Artifacts)
    {
        const auto& config = AssetFactory().Load<Config::ArtifactViewConfig>(artifact.Entry->viewConfig);
        panel.AddArtifact({.Id = artifact.Entry->id, .ViewConfig = &config, .Tier = artifact.Tier});
        if (info.HeroLevel < artifact.UnlockLevel)
            panel.GetArtifactView(artifact.Entry->id).SetLocked();
    }
}

void HeroDetailsStateController::ShowButtons()
{
    const bool hasButtons = !StateArgs.ShouldHideButtons && !StateArgs.Offer;
    // The progress bar counts the cards for the upgrade, so the button is hidden together with the bar.
    const bool hasUpgradeButton = hasButtons && !StateArgs.ShouldHideProgressBar;
    const std::string price = hasUpgradeButton ? model->GetUpgradePriceText() : ""; // An empty price hides the button.
    UiView().UpgradeButtonUiView().SetUpgradeButton(
        price, model->CanUpgradeHero(), model->OnlyMissSecondCurrencyToUpgrade());
    UiView().HeroInfo().ProgressBar().SetButtonActive(
        Context().Application.OnboardingContext.WasShopIntroduced() && model->LacksCardsForNextLevel());

    const Data::HeroDetailsData data = model->GetSelectedHeroData();
    Views::ButtonComponent& select = UiView().SelectButton();
    select.SetActive(hasButtons && (model->CanLeadArmy() || StateArgs.CustomOnUseClickAction));
    select.SetText(data.SelectButtonText);
    select.SetEnabled(data.IsSelectButtonEnabled);
}

void HeroDetailsStateController::ShowHeroes()
{
    if (StateArgs.ShouldShowSingleHero)
        return;

    std::vector<Views::HeroDetailsViewData> heroes;
    for (const Data::HeroDetailsLevelData& available : model->AvailableHeroes())
    {
        const Config::HeroCatalogEntry& hero = *available.HeroCatalogEntry;
        heroes.push_back({
            .HeroViewData = GetHeroViewData(hero, model->GetHeroLevel(hero), AssetFactory()),
            .IsHeroActive = &hero == &model->SelectedHeroCatalogEntry(),
            .HeroId = hero.id,
            .IsHeroUpgradable = model->HasEnoughDuplicatesToUpgrade(hero),
        });
        heroes.back().HeroViewData.HideHeroLevel = StateArgs.HideLevelBadge;
    }
    UiView().SelectionPanel().SetHeroes(heroes);
}

void HeroDetailsStateController::ShowHint()
{
    if (tutorial->ShowHint(!StateArgs.BlockUpgradeHint && !StateArgs.IsFocusMode))
        OnUpgradeHintPlayed.Raise();
}

// ---- Actions of the player ----

void HeroDetailsStateController::SwitchHero(const std::string& heroId)
{
    if (heroId == model->SelectedHeroCatalogEntry().id)
        return;

    const int previous = model->GetCurrentHeroIndexInScroller();
    model->SetSelectedHero(heroId);
    ShowButtons();
    ShowHeroes();
    ShowHint();
    const bool toTheRight = previous < model->GetCurrentHeroIndexInScroller();
    UiView().PlaySwitchHeroTimeLine(toTheRight); // During the animation, ShowHero updates the card.
}

void HeroDetailsStateController::OfferCards() { PushCardShop(Context(), *this, model->SelectedHeroCatalogEntry().id); }

void HeroDetailsStateController::Upgrade()
{
    if (model->OnlyMissSecondCurrencyToUpgrade() && Context().Application.OnboardingContext.WasShopIntroduced())
        return PushCurrencyShop(Context(), *this, Data::ShopSectionType::SoftCurrencies);
    if (!model->TryUpgradeHero())
        return;

    ShowButtons();
    UiView().PlayUpgradeHeroEffects(); // During the animation, ShowHero updates the card.
    UiView().HeroInfo().ProgressBar().PlayCharacterBarUpgradeTimeline();
    Context().CurrencyStatusController->UpdateCurrencyStatus();
    tutorial->OnUpgraded();
}

void HeroDetailsStateController::Select()
{
    if (StateArgs.CustomOnUseClickAction)
        StateArgs.CustomOnUseClickAction(model->SelectedHeroCatalogEntry().id);
    else
        model->SetNewHero();
    Context().Application.OnboardingContext.Progress.TryAddStep(Data::PrologueTutorialStep::HeroDeployed);
    PopState();
}

void HeroDetailsStateController::ExplainPassiveAbility()
{
    Tooltip().PresentTitledTooltip({&UiView().HeroInfo().PassiveAbilityButton(), Above},
        Localizer::Instance().GetText("passive_ability"), info.PassiveAbilityText);
}

void HeroDetailsStateController::ExplainTriggeredAbility()
{
    Tooltip().PresentTitledTooltip({&UiView().HeroInfo().TriggeredAbilityButton(), Above},
        Localizer::Instance().GetText("triggered_ability"), info.TriggeredAbilityText);
}

void HeroDetailsStateController::ExplainArtifact(const std::string& artifactId, Host::SceneObject* picture)
{
    // The screen only explains artifacts of the shown hero, so the artifact is always found.
    const auto artifact = std::ranges::find(
        info.Artifacts, artifactId, [](const Data::HeroArtifactViewData& shown) { return shown.Entry->id; });
    const auto& look = AssetFactory().Load<Config::ArtifactViewConfig>(artifact->Entry->viewConfig);
    if (info.HeroLevel < artifact->UnlockLevel)
        return Tooltip().PresentUnlockArtifactTooltip({picture, Above}, artifact->UnlockLevel, look.artifactNameKey);

    const AssetReference& bubble = GetStateAsset<Config::HeroDetailsStateConfig>().boostTooltipUiView;
    Tooltip().PresentArtifactTooltip({picture, Above, bubble}, artifactId, look, /*isLocked=*/false, artifact->Tier);
}

State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args)
{
    return std::make_shared<HeroDetailsStateController>(std::move(args), context);
}

}
