#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopOfferController.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"

namespace Tovrask::Bravadon::Config
{
struct ShopCurrencyAsset;
struct ShopCurrencyConfig;
struct ShopOfferConfig;
}

namespace Tovrask::Bravadon::Views
{
class MysteryItemOfferComponent;
}

namespace Tovrask::Bravadon::Controllers
{

struct CharacterOffer;

// Returns a function that checks whether the cycle is still open. Offers for tokens can only be bought in their own
// cycle.
std::function<bool()> MakeIsOpenCheck(const Context& context, const BackendConfigs::TokenShopBackendConfig& cycle);

// A cell of the token shop. It belongs to the cycle for which it was created.
class TokenShopOfferController : public ShopOfferController
{
public:
    using Cycle = Ref<BackendConfigs::TokenShopBackendConfig>;

    TokenShopOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config, Cycle cycle);

protected:
    Ref<Data::CurrencyData> InTokens(int amount) const;
    std::string GetPriceText(int tokens) const;

    const Cycle cycle; // null only for the shop's timer, if there is no cycle
};

class TokenShopTimerController : public TokenShopOfferController
{
public:
    using TokenShopOfferController::TokenShopOfferController;

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;
};

class FeaturedItemShopOfferController : public TokenShopOfferController
{
public:
    using TokenShopOfferController::TokenShopOfferController;

    const Logic::FeaturedItem& Item() const { return item; }

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    Ref<Data::CurrencyData> Cards() const;
    void PushShopPopupState();
    void PushCharacterDetails();
    void PushHeroDetails(bool isOwned);
    void PushChampionDetails(int level);
    std::optional<CharacterOffer> MakeCharacterOffer(); // null if the character needs no more cards

    Logic::FeaturedItem item;
};

class MysteryItemShopOfferController : public TokenShopOfferController
{
public:
    using TokenShopOfferController::TokenShopOfferController;

    Event<Data::RewardType> OnItemClicked;
    Event<Data::RewardType, std::shared_ptr<const Data::CurrencyPurchaseData>> OnItemBought;

    // Returns the mystery item that gives champion cards or hero cards, depending on `type`. Null if the cycle has no
    // such item.
    const Ref<BackendConfigs::MysteryItemBonusPackBackendConfig>& GetPool(Data::RewardType type) const
    {
        return type == Data::RewardType::Hero ? cycle->LegendMysteryItem : cycle->ChampionMysteryItem;
    }

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void SetUpPanel(Views::MysteryItemOfferComponent& panel,
        const Ref<BackendConfigs::MysteryItemBonusPackBackendConfig>& pool, Data::RewardType type);
};

// Opens the shop's gem packs. Some of them include tokens.
class GemsShopOfferController : public TokenShopOfferController
{
public:
    using TokenShopOfferController::TokenShopOfferController;

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;
};

class CoinsShopOfferController : public TokenShopOfferController
{
public:
    CoinsShopOfferController(const ShopPlace& place, const Config::ShopOfferConfig& config, Cycle cycle,
        const BackendConfigs::BonusPackBackendConfig& pack, const Config::ShopCurrencyConfig& currencyConfig);

    const Ref<Data::CurrencyData> PriceCurrency;
    const Ref<Data::CurrencyData> RewardCurrency;

    void SetUpViewData(Views::ShopOfferSectionCellUiView& cell) override;

private:
    void PushShopPopupState(const QQuickItem& cell);

    const Config::ShopCurrencyAsset& look;
};

}
