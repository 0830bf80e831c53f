#include "Tovrask.Bravadon.Logic/Settings/RedeemCodeStateModel.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Rewards/GridRewardPresentGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeApplication.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Purchases/CouponManager.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* FailureResponse = "404"; // for analytics

// If this version cannot give a pack, the player still gets the other packs.
RedeemCodeStateModel::Presents GrantAndSave(
    const Plinthor::Coupon& coupon, Data::PlayerUserData& player, ApplicationContext& application)
{
    RedeemCodeStateModel::Presents presents;
    for (const Ref<Plinthor::BackendRewardPack>& pack : coupon.Rewards)
    {
        try
        {
            // Each chest becomes a separate present.
            const int presentsInPack = pack->Type == "SPECIAL" ? std::max(1, pack->Amount) : 1;
            for (int i = 0; i < presentsInPack; ++i)
            {
                const auto present = GenerateGridRewardPresent(*pack, application.Catalogs);
                GrantWhatIsOwed({present}, player, application);
                presents.push_back(present);
            }
        }
        catch (const Exception& error)
        {
            Report(std::make_exception_ptr(InvalidOperationException(Format(
                "Cannot generate reward for be reward pack: {0} -- {1}", pack ? pack->Value : "", error.Message()))));
        }
    }
    if (!presents.empty())
        player.News->RedeemedCodes.Add(ToUpperCase(coupon.Code));
    application.Banker.OnPresentsGranted.Raise(presents, {.Source = Data::RewardSource::PromoCode});
    application.Players.TrySavePlayer(player);
    return presents;
}

}

bool RedeemCodeStateModel::IsNetworkAvailable() const { return device.IsNetworkAvailable(); }

void RedeemCodeStateModel::PostRedeemCode(std::string redeemCode)
{
    // The callbacks do not use this model, because the server may answer after the model was deleted.
    const auto reportFailure = [events = events]
    {
        events->response.Raise(FailureResponse);
        events->error.Raise(Localizer::Instance().GetText("redeem_code.invalid_code"));
    };
    const auto grantCoupon =
        [events = events, reportFailure, &user = user, &application = application](const Plinthor::Coupon& coupon)
    {
        Data::PlayerUserData& player = *user.CurrentPlayer();
        // The server may accept the same code again, but the player gets the rewards only once.
        const bool isRepeated = player.News->RedeemedCodes.Contains(ToUpperCase(coupon.Code));
        const auto presents = isRepeated ? Presents() : GrantAndSave(coupon, player, application);
        const bool isGranted = !presents.empty();
        if (isGranted)
        {
            events->reward.Raise(presents);
            events->response.Raise(coupon.Code);
        }
        else
            reportFailure();
        return isGranted; // Only granted coupons count towards the limit of this device.
    };
    couponManager.PostRedeemCoupon(std::move(redeemCode), grantCoupon, /*onCancel=*/nullptr, reportFailure);
}

}
