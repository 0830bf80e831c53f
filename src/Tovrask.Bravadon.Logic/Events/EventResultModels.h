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

// The tokens of a dungeon that was won.
class EventTokenRewardStateModel
{
public:
    EventTokenRewardStateModel(const ApplicationContext& application, int tokenRewardAmount);

    const Ref<Data::CurrencyData> RewardCurrencyData;

    void ClaimCurrencyReward(Data::EventBaseData& event);

private:
    IBanker& banker;
};

// Sells one energy of an event.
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

// Answers what a finished dungeon is worth and leaves it, so that it cannot pay a second time.
// The player is owed that from now on.
TournamentReward TakeEventReward(Data::PlayerUserData& player, const ApplicationContext& application);

}
