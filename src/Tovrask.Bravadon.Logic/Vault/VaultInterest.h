#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct VaultConfig;
struct VaultCurrencyConfig;
}

namespace Tovrask::Bravadon::Data
{
struct VaultData;
struct VaultInterestData;
struct VaultNotProcessedCurrencyEntryData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// Adds the gains and expenses of the current player to the vault's queue, if the player already has the vault.
class VaultTransactionListener
{
public:
    VaultTransactionListener(const ApplicationContext& application, const UserContext& user);

private:
    void OnCurrencyChange(const CurrencyChange& change) const;

    const ApplicationContext& application;
    const UserContext& user;
    Subscription transactionSubscription;
};

int ComputeInterest(
    const Data::VaultNotProcessedCurrencyEntryData& queued, const BackendConfigs::VaultCurrencyConfig& config);
Ref<Data::VaultInterestData> ComputeQueuedInterest(
    const Data::VaultData& vault, const BackendConfigs::VaultConfig& config); // does not change the vault

// Empties the queue and adds its interest to the stored interest. Returns the whole interest, including the part for
// which the vault had no room.
Ref<Data::VaultInterestData> ComputeUnpaidInterest(Data::VaultData& vault, const BackendConfigs::VaultConfig& config);

}
