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

    // the bonus for quest points in percent: the premium pass and the catch-up together, at the player's tier
    int GetMultiplierPercentage() const;
    int GetBonusDurationInDays() const; // whole days, so the result is 0 on the last day
    std::vector<Data::BattlePassCatchUpTierViewData> GetTierTexts(
        const Config::BattlePassCatchUpBoosterPopupStateConfig& texts) const;

    bool ShouldShowPopup() const; // true at most once a day, or once a season for players with the premium pass
    void SetPopupSeen() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
