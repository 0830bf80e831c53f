#pragma once

#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonPopupModels.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonPopupUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Presents an island and starts its battle.
class DungeonBattlePopupStateController : public StateController<Views::DungeonBattlePopupStateUiView>
{
public:
    DungeonBattlePopupStateController(Controllers::Context& context, DungeonBattlePopupStateArgs args);

    const DungeonBattlePopupStateArgs StateArgs;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;

private:
    const Config::DungeonIslandPopupViewConfig& IslandViewConfig();
    void ShowOpponent();
    void ShowRewards(const Data::DungeonNodeRewardsData& rewards);
    void HandleBattleCase();

    Logic::DungeonBattlePopupModel model;
};

// Offers a revival for gems. If the player does not pay, the dungeon ends.
class RevivePopupStateController : public StateController<Views::RevivePopupStateUiView>
{
public:
    RevivePopupStateController(Controllers::Context& context, RevivePopupStateArgs args);

    const RevivePopupStateArgs StateArgs;
    Event<> OnRevived;

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { Decline(); }

private:
    void TryRevive();
    void Decline();

    Logic::RevivePopupStateModel model;
};

}
