#include "Tovrask.Bravadon.Logic/Dungeons/DungeonPopupModels.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeAndPositionAdjuster.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr float SkippedBattleLossChance = 0.05f;

}

DungeonEventData& DungeonBattlePopupModel::GetDungeonData() const
{
    if (!player->Events->DungeonEvent)
        throw NotSupportedException("Should not be possible to have a null dungeon event and enter this popup");

    return *player->Events->DungeonEvent;
}

const Config::DungeonIslandCatalogEntry& DungeonBattlePopupModel::GetIslandEntry() const
{
    return Need(catalogs.DungeonIslandsCatalog->GetEntry(node->IslandId));
}

std::string DungeonBattlePopupModel::GetLocalizedLevelTitleText(const std::string& titleKey) const
{
    // The number of a later level depends on the path that the player chooses.
    if (node->NodeState != DungeonNodeState::Potential)
        return "?";

    const int levelNumber = static_cast<int>(GetPassedNodeList(*GetDungeonData().Map).size()) + 1;
    return Localizer::Instance().GetText(titleKey, levelNumber);
}

void DungeonBattlePopupModel::SetDungeonNodeData(const std::string& blockIdTo, const std::string& nodeIdFrom)
{
    const auto move = New<DungeonMoveData>();
    move->BlockIdTo = blockIdTo;
    move->NodeIdTo = node->Id;
    move->NodeIdFrom = nodeIdFrom;
    move->State = DungeonNodeState::Lost; // A battle that is never finished counts as lost.

    DungeonEventData& dungeon = GetDungeonData();
    dungeon.LastDungeonMoveData = move;
    // The limit never decreases on the way through a dungeon, so each change is an increase.
    player->Army->HasToShowArmyIncreaseSize = dungeon.LastCachedArmySize != node->ArmySizeLimit;
}

void DungeonBattlePopupModel::AdjustPlayerArmy()
{
    ArmySizeAndPositionAdjuster::AdjustArmy(Need(GetIslandEntry().arenaEntry).BoardSpecification(), *player->Army,
        static_cast<size_t>(node->ArmySizeLimit), *catalogs.ChampionsCatalog);
    SaveArmyToCurrentDeck(*player);
}

bool DungeonBattlePopupModel::TrySkipBattle()
{
    if (!player->Events->SkipDungeonBattles) // an option for developers
        return false;

    const bool isLost = Random::Range(0.f, 1.f) <= SkippedBattleLossChance;
    GetDungeonData().LastDungeonMoveData->State = isLost ? DungeonNodeState::Lost : DungeonNodeState::Won;
    return true;
}

std::string RevivePopupStateModel::GetDescriptionText(int healPercentage)
{
    return Localizer::Instance().GetText(
        "dungeons.revive_popup_description", healPercentage, "<sprite name=herocreen-icn-hp_UI_TEX>");
}

std::string RevivePopupStateModel::GetPriceText(int price)
{
    return Format("<sprite name=currency-diamond-sprite> {0}", price);
}

bool RevivePopupStateModel::TryBuyRevive(int price)
{
    return banker.TryTakeCurrency({catalogs.CurrenciesCatalog->premiumCurrency, price});
}

}
