#pragma once

#include "Tovrask.Bravadon.Data/BattlePass/BattlePassViewData.h"

#include <vector>

namespace Tovrask::Bravadon::Config
{
struct BattlePassCatchUpBoosterPopupStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// The numbers and texts about the help at the end of a season, for the banner and the popups.
class BattlePassCatchUpModel
{
public:
    BattlePassCatchUpModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    int GetMultiplierPercentage() const; // with the premium pass, at the player's tier
    int GetBonusDurationInDays() const;
    std::vector<Data::BattlePassCatchUpTierViewData> GetTierTexts(
        const Config::BattlePassCatchUpBoosterPopupStateConfig& texts) const;

    bool ShouldShowPopup() const; // once a day; with the premium pass only once
    void SetPopupSeen() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
