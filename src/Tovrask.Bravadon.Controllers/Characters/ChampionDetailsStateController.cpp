#include "Tovrask.Bravadon.Controllers/Characters/ChampionDetailsStateController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterLooks.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopups.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// These tooltips are centred, a little below or above the middle of the object that they explain.
constexpr Views::TooltipSettingsData Below{{0, -30}, Views::TooltipArrowPosition::Top, {0, -30}};
constexpr Views::TooltipSettingsData Above{{112, 20}, Views::TooltipArrowPosition::Bottom, {0, 20}};

}

ChampionDetailsStateController::ChampionDetailsStateController(
    ChampionDetailsStateArgs args, Controllers::Context& context)
    : StateController(context, "ChampionDetailsState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      model(context.User, context.Application,
          {
              .ChampionId = StateArgs.ChampionId,
              .ChampionLevel = StateArgs.ChampionLevel,
              .IsChampionUpgradable = StateArgs.CanUpgradeChampion,
              .IsUpgradeButtonEnabled = StateArgs.IsUpgradeButtonEnabled,
              .Champions = StateArgs.Champions,
              .UseOpponentChampionInfo = StateArgs.UseOpponentChampionInfo,
              .EnemyArmy = StateArgs.EnemyArmy,
              .CustomPlayerArmyData = StateArgs.CustomPlayerArmyData,
          })
{
}

std::optional<Data::CurrencyStatusSettings> ChampionDetailsStateController::CurrencyStatusSettings()
{
    if (tutorial && tutorial->IsExplainingAbility())
        return Data::NoCurrencyBar();

    // During the initial tutorial, players know only gold.
    if (!IsInitialTutorialDone())
        return Data::CurrencyStatusSettings{
            .StatusBackgroundImageVisible = true, .HideVaultIcon = true, .PremiumCurrencyVisible = false};

    if (!StateArgs.RetainCurrencyBarStatus)
        return Data::NoCurrencyBar();

    const bool isSoldForTokens = StateArgs.Offer.has_value();
    return Data::CurrencyStatusSettings{
        .AllowCurrencyRedirects = StateArgs.AllowCurrencyBarRedirects,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = !isSoldForTokens,
        .TokensVisible = isSoldForTokens,
    };
}

void ChampionDetailsStateController::OnCreate()
{
    StateController::OnCreate();
    if (StateArgs.OnUseChampionButtonClicked)
        Listen(OnUseChampionButtonClicked, StateArgs.OnUseChampionButtonClicked);
    if (StateArgs.OnChampionUpgraded)
        Listen(OnChampionUpgraded, StateArgs.OnChampionUpgraded);

    ListenToView();
    ListenToCard();
    SetUpButtons();
    UiView().SetLockedDetailsStatus(StateArgs.IsLocked);
    ShowChampion();

    tutorial.emplace(Context(), *this, UiView(), Machine().TouchLocker, StateTimerFactory());
    Listen(tutorial->OnExplanationChanged,
        [this] { Context().CurrencyStatusController->UpdateState(*CurrencyStatusSettings()); });
    // During the tutorial, the back button closes this screen only if the ability was explained earlier.
    IgnoreTutorialBackButtonBehaviour = Context().Application.OnboardingContext.WasChampionAbilityExplained();
    schedule = {NewSpeechDialogAutoOpen(Context(), *this, {.PartToRead = &UiView().Card().AbilityInfo()})};
}

void ChampionDetailsStateController::OnDestroy()
{
    tutorial.reset();
    StateController::OnDestroy();
}

void ChampionDetailsStateController::OnIdle() { tutorial->OnIdle(ShouldHintAtUpgrade()); }

void ChampionDetailsStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    ShowChampion(); // The player may return from the shop, with more cards or currency.
}

bool ChampionDetailsStateController::IsInitialTutorialDone() const
{
    return Context().User.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
}

void ChampionDetailsStateController::ListenToView()
{
    Views::ChampionDetailsStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnPageRequested, &ChampionDetailsStateController::TurnPage);
    Listen(view.OnUpdateViewSignalReceived, &ChampionDetailsStateController::ShowChampion);
    Listen(view.UpgradeButtonUiView().UpgradeButton().OnTapped, &ChampionDetailsStateController::Upgrade);
    Listen(view.OnUseButtonClicked, &ChampionDetailsStateController::Use);
}

void ChampionDetailsStateController::ListenToCard()
{
    Views::ChampionDetailsCardView& card = UiView().Card();
    Listen(card.FavoriteButton().OnFavoriteButtonClicked(), &ChampionDetailsStateController::ToggleFavorite);
    Listen(card.ProgressBar().OnProgressBarClicked(), &ChampionDetailsStateController::OfferCards);
    Listen(card.OnClickStatInfo, &ChampionDetailsStateController::ExplainStat);
    Listen(card.ClassButton().OnClicked,
        [this, &card] { ExplainSynergy(Need(model.ChampionCatalogEntry().championClass), card.ClassButton()); });
    Listen(card.OriginButton().OnClicked,
        [this, &card] { ExplainSynergy(Need(model.ChampionCatalogEntry().origin), card.OriginButton()); });
}

void ChampionDetailsStateController::SetUpButtons()
{
    Views::ChampionDetailsStateUiView& view = UiView();
    const auto& config = GetStateAsset<Config::ChampionDetailsStateConfig>();
    view.SetUseButtonText(Localizer::Instance().GetText(
        StateArgs.UseRoundRewardsSelectText ? config.SelectButtonLocalizationKey : config.DeployButtonLocalizationKey));
    if (StateArgs.Offer)
    {
        view.ShowPurchaseButton(GetPriceText(*StateArgs.Offer, Context()));
        Listen(view.OnPurchaseButtonClicked(), [this] { PushCharacterOfferPopup(Context(), *this, *StateArgs.Offer); });
    }
}

void ChampionDetailsStateController::ShowChampion()
{
    const Config::ChampionCatalogEntry& champion = model.ChampionCatalogEntry();
    Data::ChampionDetailsViewData data = model.CreateChampionDetailsViewData(
        AssetFactory().Load<Config::ChampionDetailsViewConfig>(champion.championDetailsViewConfig));
    data.IsChampionLevelHidden = StateArgs.IsChampionLevelHidden;
    data.IsWholeProgressBarHidden |= !StateArgs.EnableDuplicatesBar || StateArgs.UseOpponentChampionInfo;

    Views::ChampionDetailsCardView& card = UiView().Card();
    card.SetCardData(data, GetChampionDetailsPictures(champion, AssetFactory()));
    const bool hasCards = champion.upgradeCurrency; // Players cannot collect minions and bosses, which have no cards.
    card.FavoriteButton().SetActive(StateArgs.FavoritesButtonEnabled && hasCards && IsInitialTutorialDone());
    card.FavoriteButton().SetActiveState(model.GetChampionFavoriteState());
    ShowButtons();
    model.SetChampionDetailsCheckedDate(); // From now on, the champion does not look new in the lists of champions.
}

void ChampionDetailsStateController::ShowButtons()
{
    Views::ChampionDetailsStateUiView& view = UiView();
    view.SetNavigationVisible(model.IsNavigationAvailable(), model.GetChampionPageCountString());
    view.UpgradeButtonUiView().SetUpgradeButton(
        model.GetUpgradePriceText(), model.IsChampionUpgradable(), model.OnlyMissSecondCurrencyToUpgrade());
    view.Card().ProgressBar().SetButtonActive(
        Context().Application.OnboardingContext.WasShopIntroduced() && StateArgs.AllowCurrencyBarRedirects &&
        !model.HasEnoughDuplicatesToUpgrade() && !model.IsChampionMaxLevel());
    // A reward can be chosen even if the champion is already on the board.
    const bool isReward = StateArgs.ForceUseButton || StateArgs.UseRoundRewardsSelectText;
    const bool isInUse = !isReward && model.IsChampionPlacedOnBoard();
    const bool canUse = StateArgs.UseButtonEnabled &&
                        (!StateArgs.CanUseChampion || StateArgs.CanUseChampion(model.ChampionCatalogEntry().id));
    view.SetUseButtonState(canUse, isInUse);
}

void ChampionDetailsStateController::TurnPage(bool toNext)
{
    if (UiView().IsTransitionPlaying())
        return;

    if (toNext)
        model.SelectNextChampionConfig();
    else
        model.SelectPreviousChampionConfig();
    ShowButtons();
    UiView().PlayChampionSwipe(toNext); // During the animation, ShowChampion updates the card.
    tutorial->ShowUpgradeHint(ShouldHintAtUpgrade());
}

void ChampionDetailsStateController::OfferCards() { PushCardShop(Context(), *this, model.ChampionCatalogEntry().id); }

void ChampionDetailsStateController::Upgrade()
{
    if (model.OnlyMissSecondCurrencyToUpgrade() && Context().Application.OnboardingContext.WasShopIntroduced())
        return PushCurrencyShop(Context(), *this, Data::ShopSectionType::SoftCurrencies);
    if (!model.TryUpgradeChampion())
        return;

    ShowButtons();
    UiView().PlayUpgradeChampionEffects(); // During the animation, ShowChampion updates the card.
    UiView().Card().ProgressBar().PlayCharacterBarUpgradeTimeline();
    Context().CurrencyStatusController->UpdateCurrencyStatus();
    tutorial->OnUpgraded();
    OnChampionUpgraded.Raise(model.ChampionCatalogEntry().id, model.GetCurrentChampionLevel());
}

void ChampionDetailsStateController::Use()
{
    OnUseChampionButtonClicked.Raise(model.ChampionCatalogEntry().id, model.GetCurrentChampionLevel());
    PopState();
}

void ChampionDetailsStateController::ToggleFavorite()
{
    const bool isFavorite = model.ToggleChampionFavoriteState();
    UiView().Card().FavoriteButton().SetActiveStateAnimated(
        isFavorite, Localizer::Instance().GetText(isFavorite ? "favorites.added" : "favorites.removed"));
}

void ChampionDetailsStateController::ExplainSynergy(
    const Config::IChampionSynergyEntry& classOrOrigin, Host::SceneObject& source)
{
    const Config::SynergyCatalogEntry* synergy = model.GetChampionSynergyCatalogEntry(classOrOrigin);
    if (!synergy)
        return;

    const auto& config = GetStateAsset<Config::ChampionDetailsStateConfig>();
    Tooltip().PresentChampionSynergyTooltip({&source, Below, config.BoostTooltipUiView}, synergy->id,
        AssetFactory().Load<Config::SynergyViewConfig>(synergy->synergyViewConfig), model.GetSynergiesForArmy(),
        Need(config.BoostTooltipConfig), classOrOrigin.uiColor);
}

void ChampionDetailsStateController::ExplainStat(Views::ChampionStatInfo stat, Views::ButtonComponent* source)
{
    using enum Views::ChampionStatInfo;
    static const std::map<Views::ChampionStatInfo, std::pair<const char*, const char*>> textsAndTitles{
        {Defense, {"champion_details.tooltip.defense", "champion_details.defense"}},
        {Attack, {"champion_details.tooltip.attack", "champion_details.damage"}},
        {AttackRate, {"champion_details.tooltip.attack_rate", "champion_details.attack_speed"}},
        {Dps, {"champion_details.tooltip.dps", "champion_details.dps"}},
        {Health, {"champion_details.tooltip.health", "champion_details.health"}},
        {AttackRange, {"champion_details.tooltip.attack_range", "champion_details.attack_range"}},
        {Ability, {"champion_details.tooltip.ability", "champion_details.ability"}},
    };
    const auto& [text, title] = textsAndTitles.at(stat);
    Tooltip().PresentChampionStatTooltip({source, Above}, text, title);
}

State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args)
{
    return std::make_shared<ChampionDetailsStateController>(std::move(args), context);
}

}
