#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardsModel.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Views
{
class RankedLeaderboardUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// The leaderboards on the ranks screen. The backend's answer is only shown while that screen is in front.
class RankedLeaderboardController : public TaskOwner
{
public:
    RankedLeaderboardController(Controllers::Context& context, ScreenStack::ScreenMachine& machine,
        ScreenStack::IStateBase& screen, Views::RankedLeaderboardUiView& view, const RankedViewDataLoader& looks);
    ~RankedLeaderboardController() { EndTasks(); }

    Event<> OnLoadCompleted;
    Event<bool> OnToggleReveal;
    Event<> OnChangeTab;
    Event<> OnIntroEnded;

    Logic::RankedLeaderboardsModel Model;

    void Show(bool isRevealed);
    void SetInFront(bool inFront);

private:
    Task<> Fetch();
    void HandleAnswer();
    void SelectTab(int tab);
    void ShowCurrentTab();
    void FillList();
    void OnIntroTimelineEnd();
    void FinishPositionTransition();
    void SetRevealed(bool isRevealed);
    void ShowOwnRow();
    void OpenPlayerProfile(const std::string& socialId);
    Data::RankedLeaderboardViewData ToViewData(const Data::RankedLeaderboardEntry& entry, int shownPosition) const;

    Controllers::Context& context;
    ScreenStack::ScreenMachine& machine;
    ScreenStack::IStateBase& screen;
    Views::RankedLeaderboardUiView& view;
    const RankedViewDataLoader looks;
    std::optional<bool> fetchResult; // whether the request succeeded; null before the answer, and after it was shown
    bool isInFront = false;
    ScreenStack::LockHandle touchLock;
    Subscriptions subscriptions;
};

}
