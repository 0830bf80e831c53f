#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"

#include <cxxabi.h>

namespace Tovrask::Bravadon::Analytics
{

// Each stands in its feature's <Feature>ScreenTrackers.cpp.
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
    const Maker make = FindMaker(typeid(state));
    return make ? make(analytics, state) : nullptr;
}

// Also for a screen that derives from a tracked one. To try all of them by a cast would take half a millisecond, so
// this goes through the base classes as the compiler has written them down.
ScreenTrackerTable::Maker ScreenTrackerTable::FindMaker(const std::type_info& screen) const
{
    if (const auto found = makers.find(screen); found != makers.end())
        return found->second;
    if (const auto* const derived = dynamic_cast<const abi::__si_class_type_info*>(&screen))
        return FindMaker(*derived->__base_type);

    const auto* const derived = dynamic_cast<const abi::__vmi_class_type_info*>(&screen); // from several
    for (unsigned i = 0; derived && i < derived->__base_count; ++i)
    {
        if (const Maker make = FindMaker(*derived->__base_info[i].__base_type))
            return make;
    }
    return nullptr;
}

}
