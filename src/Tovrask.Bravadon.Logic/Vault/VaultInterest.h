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

// Notes in the vault's queue what earns the current player interest, once the vault is there for them.
class VaultTransactionListener
{
public:
    VaultTransactionListener(const ApplicationContext& application, const UserContext& user);

private:
    void OnCurrencyChange(const CurrencyChange& change) const;

    const ApplicationContext& application;
    const UserContext& user;
    Subscription transactions;
};

int ComputeInterest(
    const Data::VaultNotProcessedCurrencyEntryData& queued, const BackendConfigs::VaultCurrencyConfig& config);
Ref<Data::VaultInterestData> ComputeQueuedInterest(
    const Data::VaultData& vault, const BackendConfigs::VaultConfig& config); // Changes nothing.

// Empties the queue into the stored interest. Answers what it earned, also where the vault had no room for it.
Ref<Data::VaultInterestData> ComputeUnpaidInterest(Data::VaultData& vault, const BackendConfigs::VaultConfig& config);

}
