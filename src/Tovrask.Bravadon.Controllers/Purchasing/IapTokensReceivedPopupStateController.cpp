#include "Tovrask.Bravadon.Controllers/Purchasing/IapTokensReceivedPopupStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

namespace Tovrask::Bravadon::Controllers
{

IapTokensReceivedPopupStateController::IapTokensReceivedPopupStateController(
    Controllers::Context& context, int rewardedTokens, AssetReference pile)
    : StateController(context, "IapTokensReceivedPopupState", ScreenType::Transparent),
      RewardedTokens(rewardedTokens),
      pile(std::move(pile))
{
}

void IapTokensReceivedPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::CurrencyCatalogEntry& tokens = Need(Context().Application.Catalogs.CurrenciesCatalog->tokensEntry);
    const RewardPictures pictures(Context(), AssetFactory());
    // After a purchase in the shop, `pile` is the picture of the offer. In all other cases, `pile` is empty.
    const AssetReference shownPile = pile.RuntimeKeyIsValid() ? pile : pictures.GetPile(tokens);
    UiView().SetTokenSprites(pictures.GetIcon(tokens), shownPile);
    UiView().SetRewardedTokens(Logic::GetCurrencyBalance(*Context().User.CurrentPlayer(), tokens.id), RewardedTokens);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

State NewIapTokensReceivedPopupState(Context& context, int rewardedTokens, AssetReference pile)
{
    return std::make_shared<IapTokensReceivedPopupStateController>(context, rewardedTokens, std::move(pile));
}

}
