#pragma once

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct DungeonIslandCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct DungeonEventData;
struct DungeonNodeData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;

// Prepares the battle of one island.
class DungeonBattlePopupModel
{
public:
    DungeonBattlePopupModel(
        const Config::Catalogs& catalogs, Ref<Data::PlayerUserData> player, Ref<Data::DungeonNodeData> node)
        : catalogs(catalogs), player(std::move(player)), node(std::move(node))
    {
    }

    Data::DungeonEventData& GetDungeonData() const;
    const Config::DungeonIslandCatalogEntry& GetIslandEntry() const;
    std::string GetLocalizedLevelTitleText(const std::string& titleKey) const; // "?" if the island cannot be fought

    // Saves the move to the island. The move counts as lost until the battle is won.
    void SetDungeonNodeData(const std::string& blockIdTo, const std::string& nodeIdFrom);
    void AdjustPlayerArmy(); // Adjusts the army to the board and the army size limit of the island.
    bool TrySkipBattle();    // For developers: gives the battle a random result.

private:
    const Config::Catalogs& catalogs;
    const Ref<Data::PlayerUserData> player;
    const Ref<Data::DungeonNodeData> node;
};

class RevivePopupStateModel
{
public:
    RevivePopupStateModel(const Config::Catalogs& catalogs, IBanker& banker) : catalogs(catalogs), banker(banker) {}

    static std::string GetDescriptionText(int healPercentage);
    static std::string GetPriceText(int price);
    bool TryBuyRevive(int price);

private:
    const Config::Catalogs& catalogs;
    IBanker& banker;
};

}
