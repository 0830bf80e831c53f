#include "Tovrask.Bravadon.Controllers/Characters/ChampionDetailsStateController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

ChampionDetailsStateController::ChampionDetailsStateController(
    ChampionDetailsStateArgs stateArgs, Controllers::Context& context)
    : StateController(context, "ChampionDetailsState", ScreenType::Opaque),
      args(std::move(stateArgs)),
      model(context.User, context.Application,
          {
              .ChampionId = args.ChampionId,
              .ChampionLevel = args.ChampionLevel,
              .IsChampionUpgradable = args.CanUpgradeChampion,
              .IsUpgradeButtonEnabled = args.IsUpgradeButtonEnabled,
              .Champions = args.Champions,
          })
{
}

void ChampionDetailsStateController::OnCreate()
{
    StateController::OnCreate();
    Views::ChampionDetailsStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnPreviousClicked(), [this] { ShowAnotherChampion(false); });
    Listen(view.OnNextClicked(), [this] { ShowAnotherChampion(true); });
    Listen(view.OnUpgradeButtonClicked(), [this] { Upgrade(); });
    Listen(view.OnUseButtonClicked(), [this] { Use(); });
    Listen(view.OnFavoriteButtonClicked(), [this] { ToggleFavorite(); });
    ShowChampion();
}

void ChampionDetailsStateController::ShowChampion()
{
    const Config::ChampionCatalogEntry& champion = model.ChampionCatalogEntry();
    const auto& config = AssetFactory().Load<Config::ChampionDetailsViewConfig>(champion.championDetailsViewConfig);
    Views::ChampionDetailsPictures pictures{.ChampionFullTexture = config.ChampionFullTexture};
    if (champion.championClass)
        pictures.ClassIcon = champion.championClass->icon;
    if (champion.origin)
    {
        pictures.OriginIcon = champion.origin->icon;
        pictures.OriginColor = Views::ToQt(champion.origin->uiColor);
    }
    Data::ChampionDetailsViewData card = model.CreateChampionDetailsViewData(config);
    card.IsChampionLevelHidden = args.IsChampionLevelHidden;

    Views::ChampionDetailsStateUiView& view = UiView();
    view.Card().SetCardData(card, pictures);
    view.SetNavigationVisible(model.IsNavigationAvailable(), model.GetChampionPageCountString());
    view.SetUpgradeButton(card.IsUpgradeButtonEnabled ? model.GetUpgradePriceText() : "", card.IsChampionUpgradable);
    const bool isOffered = args.UseRoundRewardsSelectText;
    view.SetUseButtonState(
        args.UseButtonEnabled, !isOffered && model.IsChampionPlacedOnBoard(*Context().User.CurrentPlayer()->Army));
    view.SetUseButtonText(Localizer::Instance().GetText(isOffered ? "reward.choose" : "champion_details.deploy"));
    view.SetFavoritesButtonEnabled(args.FavoritesButtonEnabled && champion.upgradeCurrency);
    view.SetFavorite(args.FavoritesButtonEnabled && model.GetChampionFavoriteState());
    model.SetChampionDetailsCheckedDate();
}

void ChampionDetailsStateController::ShowAnotherChampion(bool isNext)
{
    if (isNext)
        model.SelectNextChampionConfig();
    else
        model.SelectPreviousChampionConfig();
    ShowChampion();
    UiView().PlayChampionSwipe(!isNext);
}

void ChampionDetailsStateController::Upgrade()
{
    if (!model.TryUpgradeChampion())
        return;

    ShowChampion();
    UiView().PlayUpgradeChampionEffects();
    if (args.OnChampionUpgraded)
        args.OnChampionUpgraded(model.ChampionCatalogEntry().id, model.GetCurrentChampionLevel());
}

void ChampionDetailsStateController::Use()
{
    if (args.OnUseChampionButtonClicked)
        args.OnUseChampionButtonClicked(model.ChampionCatalogEntry().id, model.GetCurrentChampionLevel());
    PopState();
}

void ChampionDetailsStateController::ToggleFavorite()
{
    const bool isFavorite = model.ToggleChampionFavoriteState();
    UiView().SetFavorite(isFavorite);
    UiView().ShowFavoriteStatus(Localizer::Instance().GetText(isFavorite ? "favorites.added" : "favorites.removed"));
}

State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args)
{
    return std::make_shared<ChampionDetailsStateController>(std::move(args), context);
}

}
