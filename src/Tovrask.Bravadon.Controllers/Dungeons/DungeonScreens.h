#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Data
{
struct CurrencyStatusSettings;
struct DungeonNodeData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Controllers
{

State NewDungeonState(Context& context);                      // Shows the player's dungeon, which must be in progress.
Data::CurrencyStatusSettings DungeonCurrencyStatusSettings(); // used by the map and its popup

struct DungeonBattlePopupStateArgs
{
    Ref<Data::DungeonNodeData> DungeonNodeData;
    Ref<Data::TournamentParametersData> BattleDataParameters;
    std::string BlockIdTo;
    std::string NodeIdFrom;
    bool Playable = false;
};
State NewDungeonBattlePopupState(Context& context, DungeonBattlePopupStateArgs args);

struct RevivePopupStateArgs
{
    std::function<bool()> CanRevive;
    std::function<void()> OnRevivePurchased;
    int HealPercentage = 0;
    int Price = 0; // gems
};
State NewRevivePopupState(Context& context, RevivePopupStateArgs args);

}
