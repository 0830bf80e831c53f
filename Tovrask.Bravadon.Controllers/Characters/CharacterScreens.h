#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

#include <functional>

namespace Tovrask::Bravadon::Controllers
{

struct ChampionDetailsStateArgs
{
    std::string ChampionId;
    int ChampionLevel = 0;
    bool IsChampionLevelHidden = false;
    std::vector<Data::ChampionPanelData> Champions; // to page through; may be empty

    bool FavoritesButtonEnabled = true;
    bool CanUpgradeChampion = false;
    bool IsUpgradeButtonEnabled = false;
    bool UseButtonEnabled = false;
    bool UseRoundRewardsSelectText = false; // It is one of several rewards, and not sent to the board.

    // With the id and the level.
    std::function<void(const std::string&, int)> OnUseChampionButtonClicked;
    std::function<void(const std::string&, int)> OnChampionUpgraded;
};

struct HeroDetailsStateArgs
{
    std::string HeroId;
    int SpecificHeroLevel = 0; // of an opponent's hero
    bool IsFocusMode = false;  // Nobody can be upgraded.
    bool HideLevelBadge = false;
    bool PresentInOpponentMode = false;                 // Only this hero, and nothing to do with it.
    std::vector<Data::HeroDetailsLevelData> HeroesList; // instead of the player's own
};

State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args);
State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args);

}
