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

// The board below the offered rewards. All its parts must live longer than the screen.
struct BattleRewardStateArgs
{
    std::shared_ptr<Controllers::SimulationController> SimulationController;
    PlayerSynergyController* PlayerSynergies = nullptr;
    ArtifactPanelController* PlayerArtifacts = nullptr;
    bool ShowInitialTutorial = false; // If true, artifacts are explained first.
    std::function<void()> OnRewardClaimed;
};

State NewBattleRewardState(Context& context, BattleRewardStateArgs args);

// When the player continues, the grid screen and the chest screen stay open. The code that opened them must pop or
// replace them, or present another screen. To show several presents in a row, use a RewardSequence.

struct RewardGridStateArgs
{
    List<Ref<Data::CurrencyData>> Rewards;
    bool HaveRewardsBeenClaimed = false; // true if the rewards were granted before the screen opens
    bool ShouldClaimRewards = false;     // If true, the screen grants the rewards.
    bool EnqueueHubRewards = true;
    bool ShouldSendAnalytics = false;
    Data::RewardAnalyticsData AnalyticsData{};
    std::function<void()> OnContinueButtonClicked;
    std::function<void()> OnBackButtonPressed; // If this is empty, the back key closes the screen.
};

State NewRewardGridState(Context& context, RewardGridStateArgs args);

struct ChestStateArgs
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    // These rewards were already granted. Without a value, the screen draws and grants the rewards.
    std::optional<std::vector<Data::GridReward>> Rewards;
    bool ShouldSendAnalytics = true;
    Data::RewardAnalyticsData RewardAnalyticsData{};
    std::function<void()> OnRewardClaimed;
    std::function<void()> OnContinueButtonClicked;
    std::function<void()> OnBackButtonPressed; // If this is empty, the back key closes the screen.
};

State NewChestState(Context& context, ChestStateArgs args);

struct NewCardPresentationStateArgs
{
    std::vector<const Config::ChampionCatalogEntry*> NewCards; // at least one
    std::vector<int> NumberOfDuplicatesToAward;                // one for each card, or empty
    std::function<void()> OnContinue;                          // called after the screen has closed
};

State NewNewCardPresentationState(Context& context, NewCardPresentationStateArgs args);

// Presents new champions that no chest or grid has presented yet.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewNewCardPresentationAutoOpen(
    Context& context, ScreenStack::IStateBase& owner);

}
