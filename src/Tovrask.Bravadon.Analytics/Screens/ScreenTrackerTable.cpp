#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"

namespace Tovrask::Bravadon::Analytics
{

// Each function is defined in its feature's <Feature>ScreenTrackers.cpp.
void AddBattleTrackers(ScreenTrackerTable& table);
void AddBattlePassTrackers(ScreenTrackerTable& table);
void AddChallengeTrackers(ScreenTrackerTable& table);
void AddCharacterTrackers(ScreenTrackerTable& table);
void AddEventTrackers(ScreenTrackerTable& table);
void AddFriendTrackers(ScreenTrackerTable& table);
void AddGuildTrackers(ScreenTrackerTable& table);
void AddGuildSeasonTrackers(ScreenTrackerTable& table);
void AddHomeTrackers(ScreenTrackerTable& table);
void AddLeagueTrackers(ScreenTrackerTable& table);
void AddNewsTrackers(ScreenTrackerTable& table);
void AddOnboardingTrackers(ScreenTrackerTable& table);
void AddProfileTrackers(ScreenTrackerTable& table);
void AddQuestTrackers(ScreenTrackerTable& table);
void AddRankTrackers(ScreenTrackerTable& table);
void AddRewardTrackers(ScreenTrackerTable& table);
void AddSettingsTrackers(ScreenTrackerTable& table);
void AddShopTrackers(ScreenTrackerTable& table);
void AddSpecialOfferTrackers(ScreenTrackerTable& table);
void AddStartupTrackers(ScreenTrackerTable& table);
void AddTokenShopTrackers(ScreenTrackerTable& table);
void AddTournamentTrackers(ScreenTrackerTable& table);

ScreenTrackerTable::ScreenTrackerTable()
{
    AddBattleTrackers(*this);
    AddBattlePassTrackers(*this);
    AddChallengeTrackers(*this);
    AddCharacterTrackers(*this);
    AddEventTrackers(*this);
    AddFriendTrackers(*this);
    AddGuildTrackers(*this);
    AddGuildSeasonTrackers(*this);
    AddHomeTrackers(*this);
    AddLeagueTrackers(*this);
    AddNewsTrackers(*this);
    AddOnboardingTrackers(*this);
    AddProfileTrackers(*this);
    AddQuestTrackers(*this);
    AddRankTrackers(*this);
    AddRewardTrackers(*this);
    AddSettingsTrackers(*this);
    AddShopTrackers(*this);
    AddSpecialOfferTrackers(*this);
    AddStartupTrackers(*this);
    AddTokenShopTrackers(*this);
    AddTournamentTrackers(*this);
}

std::unique_ptr<AnyScreenTracker> ScreenTrackerTable::TryMake(
    AnalyticsContext& analytics, ScreenStack::IStateBase& state) const
{
    for (const Maker make : makers)
    {
        if (auto tracker = make(analytics, state))
            return tracker;
    }
    return nullptr;
}

}
