#pragma once

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
enum class ShopBattleChestMode;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;

// The rules of the daily chest, which battles fill with points. After the player has opened the chest, it is on
// cooldown until BattleChestTimerResetter deletes its data. The next use of this class then creates new data and
// removes the old points.
class DailyChestHelper
{
public:
    static constexpr int RequiredPoints = 20;

    DailyChestHelper(const Config::CurrencyCatalogEntry& points, Data::PlayerUserData& player, IBanker& banker);

    int CollectedPoints() const;
    Data::ShopBattleChestMode GetShopChestMode() const;
    bool IsDailyChestOnCooldown() const;
    bool IsDailyChestClaimable() const;

    bool WasDailyChestNotificationShown();
    void SetNotificationShown();
    void ResetDailyChestIfNeeded();

private:
    const Config::CurrencyCatalogEntry& points;
    Data::PlayerUserData& player;
    IBanker& banker;
};

}
