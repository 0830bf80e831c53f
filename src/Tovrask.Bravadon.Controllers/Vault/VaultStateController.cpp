#include "Tovrask.Bravadon.Controllers/Vault/VaultStateController.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Vault/VaultStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Purchasing/PurchasedGoods.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float LongestFightSeconds = 12;

}

VaultStateController::VaultStateController(Controllers::Context& context, VaultStateArgs args)
    : StateController(context, "VaultState", ScreenType::Opaque), StateArgs(std::move(args))
{
}

std::optional<Data::NavigationalSettings> VaultStateController::NavigationalSettings()
{
    return {{.SelectedNavigation = Data::NavigationButtonType::Shop, .HideNavigationBar = isBought}};
}

std::optional<Data::CurrencyStatusSettings> VaultStateController::CurrencyStatusSettings()
{
    return {{
        .HideCurrencyStatusPanel = isBought, // during the fight against the dragon
        .SettingsButtonVisible = true,
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
    }};
}

void VaultStateController::OnCreate()
{
    StateController::OnCreate();
    const auto& config = GetStateAsset<Config::VaultStateConfig>();
    model.emplace(Context().User, Context().Application, config);
    ListenToView();
    ShowMilestones();

    const float progress = model->GetNewTotalCalculatedProgressPercentage();
    Views::VaultStateUiView& view = UiView();
    view.SetCurrentBarsData(model->GetCounters(), model->GetLastShownTotalCalculatedProgressPercentage(), progress);
    ShowOffers();
    view.SetGenericExplanationLocalization(Localizer::Instance().GetText(config.vaultGenericExplanationTooltipKey));
    view.SetEmpty(progress <= 0);
    view.PlayIntroTimeline();
    WorldView().InstantiateGoldPile(model->GetGoldPile());
    WorldView().Reset();

    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
}

void VaultStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    // A purchase that was still pending may have emptied the vault. Then a new screen shows the empty vault.
    if (!isBought && model->WasEmptied())
        Machine().PresentState(NewVaultState(Context(), StateArgs));
}

void VaultStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    if (WorldView().IsIntroPlaying())
        SkipIntroTimelines();
}

void VaultStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock = {};
}

void VaultStateController::OnBackButtonPressed()
{
    if (!isBought)
        StateController::OnBackButtonPressed();
}

void VaultStateController::ListenToView()
{
    Views::VaultStateUiView& view = UiView();
    Listen(view.OnSkipButtonPressed(), &VaultStateController::SkipIntroTimelines);
    Listen(WorldView().OnIntroStopped(), [this] { UiView().HideSkipButton(); });
    Listen(view.OnPercentageFillChanged,
        [this](float fill) { UiView().UpdateFillPercentage(fill, model->GetFillText(fill)); });
    Listen(view.OnVaultExplanationButtonClicked, [this](const std::string& text, const Views::TooltipPlace& place)
        { Tooltip().PresentDescriptionTooltip(place, text); });
    Listen(view.OnStandardPurchasePopupClicked(),
        [this]
        {
            PushState(std::make_shared<VaultStandardPurchaseStateController>(
                Context(), GetOffer(/*isPremium=*/false), GetOffer(/*isPremium=*/true)));
        });
    Listen(view.OnPremiumPurchasePopupClicked(), [this]
        { PushState(std::make_shared<VaultPremiumPurchaseStateController>(Context(), GetOffer(/*isPremium=*/true))); });
}

void VaultStateController::ShowMilestones()
{
    const RewardPictures pictures(Context(), AssetFactory());
    for (const Data::VaultMilestoneData& milestone : model->VaultMilestoneDatas)
    {
        const Data::VaultMilestoneViewData data{
            .ProgressbarPosition = milestone.ProgressbarPosition,
            .Amount = milestone.Amount,
            .Sprite = pictures.GetIcon(*milestone.RewardCatalogEntry),
            .IsChest = dynamic_cast<const Config::ChestCatalogEntry*>(milestone.RewardCatalogEntry) != nullptr,
            .AlreadyUnlocked = milestone.PreviouslyUnlocked,
            .Unlocked = milestone.IsUnlocked(),
            .LocalizedDescription = model->GetDescription(milestone),
        };
        UiView().InstantiateMilestoneOnPosition(data);
        const bool isReached = milestone.NewlyUnlocked; // also true if the milestone was reached earlier
        if (isReached)
            reachedMilestones.push_back(data); // A purchase gives the rewards of these milestones.
    }
}

void VaultStateController::ShowOffers()
{
    const auto& config = GetStateAsset<Config::VaultStateConfig>();
    Views::VaultStateUiView& view = UiView();
    view.SetMythicChestUi(GetChestSprite());
    view.SetPrices(GetVaultPrice(Context(), Need(config.standardIapCatalogEntry).id),
        GetVaultPrice(Context(), Need(config.premiumIapCatalogEntry).id));
    view.SetPremiumValueText(
        Localizer::Instance().GetText(config.premiumValueLocalizationKey, model->PremiumIapValueMultiplier()));
}

void VaultStateController::SkipIntroTimelines()
{
    UiView().SkipIntroTimeline();
    WorldView().SkipIntro();
}

VaultOffer VaultStateController::GetOffer(bool isPremium)
{
    const auto& config = GetStateAsset<Config::VaultStateConfig>();
    const std::string& iapId = Need(isPremium ? config.premiumIapCatalogEntry : config.standardIapCatalogEntry).id;
    const int multiplier = isPremium ? model->PremiumIapValueMultiplier() : 1;
    return {
        .Order = Logic::MakeVaultOrder(iapId, model->Stored),
        .Multiplier = multiplier,
        .ViewData =
            {
                .FillText = model->GetFillExplanation(),
                .ReachedMilestones = reachedMilestones,
                .ChampionDuplicates = multiplier * model->Stored.ChampionDuplicates,
                .LegendDuplicates = multiplier * model->Stored.HeroDuplicates,
                .PremiumCurrencyDuplicates = multiplier * model->Stored.PremiumCurrency,
                .SoftCurrencyDuplicates = multiplier * model->Stored.SoftCurrency,
                .ChestSprite = GetChestSprite(),
            },
        .IsOutdated = [this] { return model->WasEmptied(); },
        .OnPurchased = [this, isPremium](const Presents& presents) { HandlePurchase(isPremium, presents); },
    };
}

AssetReference VaultStateController::GetChestSprite()
{
    const auto& product =
        *As<const Config::VaultIapCatalogEntry>(GetStateAsset<Config::VaultStateConfig>().premiumIapCatalogEntry);
    return RewardPictures(Context(), AssetFactory()).GetIcon(Need(product.premiumPurchaseChestCatalogEntry));
}

// Starts the fight against the dragon. Touch is locked during the fight. If an error stops the animation, a timer ends
// the fight.
void VaultStateController::HandlePurchase(bool isPremium, const Presents& presents)
{
    isBought = true;
    touchLock = Machine().TouchLocker.Lock();
    const auto present = [this, presents] { PresentRewards(presents); };
    Listen(WorldView().OnDragonTimelineEnded, present);
    StateTimerFactory().After(LongestFightSeconds, TimerBehaviourOnBackground::Tick, present);

    UiView().SetEmpty(false); // hides the note about an empty vault
    UiView().PlayBeatDragonUi();
    if (isPremium)
        WorldView().PlayBeatDragonFromStart();
    else
        WorldView().PlayShooDragonFromStart();
}

void VaultStateController::PresentRewards(const Presents& presents)
{
    if (std::exchange(hasPresentedRewards, true))
        return; // Both the end of the animation and a timer call this function.

    touchLock = {};
    WhenInFront(
        [this, presents]
        {
            RewardSequence::Start(Context(), Machine(), presents,
                {
                    .backKey = RewardSequence::BackKey::Finishes,
                    .source = Data::RewardSource::Iap,
                },
                [&context = Context(), &machine = Machine()]
                { machine.PresentState(NewHomeOrTournamentState(context)); });
        });
}

State NewVaultState(Context& context, VaultStateArgs args)
{
    return std::make_shared<VaultStateController>(context, std::move(args));
}

}
