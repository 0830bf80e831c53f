#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct EventBaseData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;

// Pays the tokens of a dungeon that was won.
class EventTokenRewardStateModel
{
public:
    EventTokenRewardStateModel(const ApplicationContext& application, int tokenRewardAmount);

    const Ref<Data::CurrencyData> RewardCurrencyData;

    void ClaimCurrencyReward(Data::EventBaseData& event);

private:
    IBanker& banker;
};

// Sells one unit of an event's energy.
class RestoreEventEnergyPopupModel
{
public:
    RestoreEventEnergyPopupModel(Ref<Data::EventBaseData> event, IBanker& banker)
        : Event(std::move(event)), banker(banker)
    {
    }

    const Ref<Data::EventBaseData> Event;

    const Ref<Data::CurrencyData>& GetRestoreEnergyPrice() const;
    bool TryPurchaseEnergy(); // False when the player cannot pay.

private:
    IBanker& banker;
};

// Returns the reward of a finished dungeon. Also leaves the dungeon, so that the reward cannot be paid twice. The
// reward is saved as unpaid prestige until the player gets it.
TournamentReward TakeEventReward(Data::PlayerUserData& player, const ApplicationContext& application);

}
