#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopStateController.h"

namespace Tovrask::Bravadon::Config
{
struct ShopGoldGemStateConfig;
}

namespace Tovrask::Bravadon::Controllers
{

class ShopGoldGemStateController : public ShopStateController
{
public:
    ShopGoldGemStateController(ShopStateArgs args, Controllers::Context& context);

    Logic::ShopGoldGemsStateModel Model;
    Logic::ShopStateModel& ShopModel() override { return Model; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    ShopGoldGemStateController(Controllers::Context& context, std::string id, ShopStateArgs args, bool offersTokens);

    virtual bool HasNotice() const { return Model.ShouldShowTokenText(); } // true if a notice stands above the offers

    Task<> LoadAsync() override;
    void OnCreate() override;

private:
    void AddGemPacks(const Config::ShopGoldGemStateConfig& config);
    void AddGoldPacks(const Config::ShopGoldGemStateConfig& config);
    void ReturnToGemPacks();
};

}
