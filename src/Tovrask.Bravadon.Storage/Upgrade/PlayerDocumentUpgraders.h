#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include <string_view>
#include <vector>

// The changes to saved players, version by version. In documents of any version, any member may be missing.
namespace Tovrask::Bravadon::Storage
{

struct UpgradeSources
{
    const Config::Catalogs& catalogs;
    const Plinthor::Preferences& preferences;
};

using PlayerDocumentUpgrader = void (*)(PlayerUserDocument& document, const UpgradeSources& sources);

struct StorageUpgradeEntry
{
    std::string_view ToVersion;
    std::vector<PlayerDocumentUpgrader> PlayerDocumentUpgraders; // They run in this order.
};

// Each function returns its upgrades in ascending order. The three lists end with 1.1.75, 1.4.3 and 2.0.0.
std::vector<StorageUpgradeEntry> GetFirstUpgrades();
std::vector<StorageUpgradeEntry> GetMiddleUpgrades();
std::vector<StorageUpgradeEntry> GetLastUpgrades();

template<class T>
std::vector<Ref<T>> WithoutNulls(const List<Ref<T>>& records)
{
    std::vector<Ref<T>> existing;
    for (const Ref<T>& record : records)
        if (record)
            existing.push_back(record);
    return existing;
}

// Returns null if the player never had prestige points.
CurrencyValueDocument* FindPrestigePoints(PlayerUserDocument& document, const Config::Catalogs& catalogs);

}
