#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"

#include <functional>
#include <memory>

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

class ArtifactPanelController;
class PlayerSynergyController;
class SimulationController;

// The board over which rewards are offered. All of it must outlive the screen.
struct BattleRewardStateArgs
{
    std::shared_ptr<Controllers::SimulationController> SimulationController;
    PlayerSynergyController* PlayerSynergies = nullptr;
    ArtifactPanelController* PlayerArtifacts = nullptr;
    bool ShowInitialTutorial = false; // Artifacts are explained first.
    std::function<void()> OnRewardClaimed;
};

State NewBattleRewardState(Context& context, BattleRewardStateArgs args);

// When the player continues, the grid and the chest stay: whoever opened one pops, replaces or presents. To show
// several presents in a row, take a RewardSequence.

struct RewardGridStateArgs
{
    List<Ref<Data::CurrencyData>> Rewards;
    bool HaveRewardsBeenClaimed = false; // before the screen opens
    bool ShouldClaimRewards = false;     // The screen grants them.
    bool EnqueueHubRewards = true;
    bool ShouldSendAnalytics = false;
    Data::RewardAnalyticsData AnalyticsData{};
    std::function<void()> OnContinueButtonClicked;
    std::function<void()> OnBackButtonPressed; // Without one, the back key closes the screen.
};

State NewRewardGridState(Context& context, RewardGridStateArgs args);

struct ChestStateArgs
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    std::optional<std::vector<Data::GridReward>> Rewards; // Granted already. None: the screen rolls and grants them.
    bool ShouldSendAnalytics = true;
    Data::RewardAnalyticsData RewardAnalyticsData{};
    std::function<void()> OnRewardClaimed;
    std::function<void()> OnContinueButtonClicked;
    std::function<void()> OnBackButtonPressed; // Without one, the back key closes the screen.
};

State NewChestState(Context& context, ChestStateArgs args);

struct NewCardPresentationStateArgs
{
    std::vector<const Config::ChampionCatalogEntry*> NewCards; // at least one
    std::vector<int> NumberOfDuplicatesToAward;                // for each card, or none
    std::function<void()> OnContinue;                          // after the screen has closed itself
};

State NewNewCardPresentationState(Context& context, NewCardPresentationStateArgs args);

// For the champions that no chest or grid has presented.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewNewCardPresentationAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
