#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsAutoOpens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/GameModes/GameModeSelectionController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxAutoOpens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/News/NewsScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"
#include "Tovrask.Bravadon.Controllers/PreRegistration/PreRegistrationScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedTutorialStateController.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/HubRewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Controllers
{

// The popups and screens that open by themselves on the home screen, the most important first.
HomeStateController::Entries HomeStateController::CreateSchedule()
{
    Controllers::Context& context = Context();
    Views::PlayerProfileEntryPointUiView* profile = &UiView().PlayerProfileEntryPoint();
    const SmallRankBadge badge = &profile->RankBadgeTransform();
    // This entry is stored, because its screen can also open when the player selects ranked mode.
    seasonStart = NewSeasonStartAutoOpen(context, *this, badge, [profile] { profile->PlayShowRankBadgeTimeline(); });
    return {
        // Updates of the game, and features that the player has unlocked.
        NewBackendConfigLoaderAutoOpen(context, *this),
        NewPvpUnlockedAutoOpen(context, *this),
        NewUnlockEventsAutoOpen(context, Machine(), model->EventsUnlockModel, UiView().EventsEntryPointUiView()),
        NewRankedTutorialAutoOpen(),

        // The player's account.
        NewServerMaintenanceRewardAutoOpen(context, *this),
        NewAdjusterVisibilityAutoOpen(context, *this),
        NewPreRegistrationAutoOpen(context, *this),
        NewComplianceAutoOpen(context, *this),
        NewRestoreStateAutoOpen(context, *this),

        // Things that have ended or started since the last visit.
        NewRankInheritanceAutoOpen(context, *this),
        NewSeasonEndedMessageAutoOpen(context, *this),
        NewTokenExpiredAutoOpen(context, *this, model->IsEventsButtonInteractable()),
        NewTokenShopRefreshedAutoOpen(context, *this, model->IsEventsButtonInteractable()),
        NewEventEndedAutoOpen(context, Machine()),
        NewRankChangeAutoOpen(context, *this),
        NewRankBadgeFlyInAutoOpen(context, *this, badge),
        NewSeasonEndAutoOpen(context, *this),
        seasonStart,
        NewExpiredBattlePassRewardsAutoOpen(context, *this),
        NewUnseenBattlePassAutoOpen(context, *this),
        NewEventsAutoOpen(context, Machine()),
        NewFriendlyChallengeRequestAutoOpen(context, Machine()),

        // News, offers and questions.
        NewLeagueUnlockNewsAutoOpen(context, *this),
        NewPopupNewsAutoOpen(context, *this),
        NewGameGuideAutoOpen(context, *this),
        NewExpandedNewsAutoOpen(context, *this),
        NewBattlePassCatchUpAutoOpen(context, *this),
        NewSpecialOfferAutoOpen(context, *this),
        NewRateThisAppAutoOpen(context, *this),
        NewNotificationAuthorizationAutoOpen(context, *this),
        NewValidationFailMessageAutoOpen(context, *this),

        // What the player has bought or won.
        NewHubRewardAutoOpen(context, *this, model->HubModel->RewardAnimationModel,
            [this]
            {
                return HubRewardStateArgs{
                    .HeroTargetTransform = UiView().HubUiView().HeroRewardTargetTransform(),
                    .ChampionPanelController = championPanel.get(),
                };
            }),
        NewRecruitAutoOpen(context, *this),
    };
}

HomeStateController::Entries::value_type HomeStateController::NewRankedTutorialAutoOpen()
{
    return std::make_shared<AutoOpen>(
        "RankedModeTutorialState", [this] { return !wasRankedIntroduced && gameModeController->IsRankedNew(); },
        [this]
        {
            // When the player returns to the home screen, the lock on ranked mode opens.
            wasRankedIntroduced = true;
            PushState(std::make_shared<RankedTutorialStateController>(Context(), "RankedModeTutorialState"));
        });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRecruitAutoOpen(Context& context, IStateBase& screen)
{
    const auto hasArmyGrown = [&context]
    {
        const Data::PlayerUserData& player = *context.User.CurrentPlayer();
        const int size = Logic::GetUnlockedArmySize(player, context.Application);
        // LastNewRecruitSeen is the army size when this message was shown last, or 0 if it was never shown.
        const int knownSize =
            std::max(player.LastNewRecruitSeen, Logic::LeagueIntermediateMilestonesList::GetStartingArmySize());
        return size > knownSize;
    };
    return std::make_shared<AutoOpen>("NewRecruit", hasArmyGrown,
        [&context, &screen] { screen.PushState(MessageBoxFactory::CreateNewRecruitMessage(context)); });
}

}
