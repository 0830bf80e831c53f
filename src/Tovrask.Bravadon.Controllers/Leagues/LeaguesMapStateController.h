#pragma once

#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeaguesMapStateModel.h"
#include "Tovrask.Bravadon.Views/Leagues/LeaguesMapStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

struct ViewOrder;

// The map of the leagues. If the player has gained prestige points, its schedule shows the results one after another:
// the hero's walk, the new league with its hero and its collection, and the new cards.
class LeaguesMapStateController : public StateController<Views::LeaguesMapStateUiView>
{
public:
    LeaguesMapStateController(Controllers::Context& context, LeaguesMapStateArgs args);

    Event<int> OnScrollToEntryStart; // 0 is the highest league.
    Event<> OnLeagueUnlock;
    Event<std::string> OnCollectionPresented; // the league's id

    Logic::LeaguesMapStateModel& Model() { return *model; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnIdle() override;

private:
    using Reward = Data::LeagueIntermediateRewardData;

    Entries MakeSchedule();
    void Animate(void (LeaguesMapStateController::*start)(), void (LeaguesMapStateController::*finish)());
    void SetBarsVisible(bool areVisible);
    const Config::LeagueCatalogEntry& GetOpeningLeague() const;
    std::vector<ViewOrder> GetMapsInView();
    void ScrollToEntry(const Config::LeagueCatalogEntry& league, bool animate, std::function<void()> onArrived = {});
    void HandleScrollToCurrentLeague();

    void StartProgression();
    void OnMilestoneUnlock(const Reward& reward);
    void OnProgressionAnimationFinished();
    void UnlockNextLeague();
    void OnLeagueUnlockFinished();
    bool TryPushHeroDetails();
    void UnlockNextCard();

    void OnRewardClick(Views::LeagueMilestoneUiView& milestone);
    void ShowClaimedReward(Views::LeagueMilestoneUiView& milestone);
    void PresentChestState(const Config::ChestCatalogEntry& chest, const Reward& reward);
    void PresentLeagueCollectionState(const std::string& leagueId, bool openAsLeagueUnlocked);

    const LeaguesMapStateArgs stateArgs;
    const Config::LeaguesMapStateConfig* config = nullptr;
    std::unique_ptr<Logic::LeaguesMapStateModel> model;
    std::vector<Data::LeagueMapCellData> preloadedCellData;
    ScreenStack::LockHandle animationLock;
    bool areBarsVisible;
    Base::Timer ambienceTimer;
};

}
