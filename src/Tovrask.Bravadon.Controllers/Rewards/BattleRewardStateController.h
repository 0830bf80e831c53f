#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"

namespace Tovrask::Bravadon::Data
{
struct ArtifactRewardViewData;
struct ChampionRewardViewData;
}

namespace Tovrask::Bravadon::Logic
{
class BattleRewardStateModel;
}

namespace Tovrask::Bravadon::Controllers
{

class ArtifactAndSynergyTileHighlighter;

// Before a round, the player chooses one of several rewards. The board below shows the effects of the selected reward.
class BattleRewardStateController : public StateController<Views::BattleRewardStateUiView>
{
public:
    BattleRewardStateController(BattleRewardStateArgs args, Controllers::Context& context);
    ~BattleRewardStateController() override;

    Event<const Data::IRewardViewData&> OnRewardSelected;
    Event<const Data::IRewardViewData&> OnRewardClaimed;

    Logic::BattleRewardStateModel& Model() const { return *model; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void LoadRewards();
    void ShowTutorial();
    void Select(int card);
    void ShowEffects(const Data::ChampionRewardViewData& reward) const;
    void ShowEffects(const Data::ArtifactRewardViewData& reward) const;
    void PreviewInPanel(const Data::ArtifactRewardViewData& reward) const;
    void HideEffects() const;
    void MarkHero(bool isAffected) const;
    void ShowDetails(int card);
    void ReRoll();
    void Claim(int card);
    void Leave();

    const BattleRewardStateArgs args;
    std::unique_ptr<Logic::BattleRewardStateModel> model;
    std::unique_ptr<ArtifactAndSynergyTileHighlighter> highlighter;
    Views::BattleRewardStateUiView::Rewards rewards;
    int selectedCard = -1; // -1 if no card is selected
    std::optional<int> cardChosenInDetails;
    Base::Timer claimTimer; // claims the card that was chosen in the details
};

}
