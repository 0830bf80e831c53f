#include "Tovrask.Bravadon.Controllers/Leagues/ProgressUnlockListener.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesMapStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::GuardOnce;

ProgressUnlockListener::ProgressUnlockListener(
    Logic::UserContext& user, Logic::ApplicationContext& application, Logic::Resetter& resetter)
    : user(user),
      application(application),
      resetter(resetter),
      eventsUnlockModel(user, application.Catalogs, application.Configurations),
      playerChanged(user.OnChangeCurrentPlayer.Subscribe([this](const auto&) { lastPrestigePoints.reset(); }))
{
}

void ProgressUnlockListener::OnCurrentStateWillChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* newState)
{
    if (dynamic_cast<LeaguesMapStateController*>(newState))
    {
        GuardOnce([this] { UnlockCharacters(); });
        return;
    }

    const bool isHome = dynamic_cast<HomeStateController*>(newState);
    const bool isTournament = dynamic_cast<TournamentStateController*>(newState);
    if (!isHome && !isTournament)
        return;
    if (user.CurrentPlayer()->IsTemporary)
        return; // A temporary player is never saved, so new features would be lost.

    // Characters are usually unlocked when the map opens. But the player may have left the game before that.
    if (isHome)
        GuardOnce([this] { UnlockCharacters(); });
    GuardOnce([this] { UnlockFeatures(); });
    GuardOnce([this] { UnlockLimitedTimeEvents(); });
}

void ProgressUnlockListener::UnlockCharacters()
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    const int points = Logic::GetPrestigePoints(player, application.Catalogs);
    if (points == lastPrestigePoints)
        return;

    // Gives the player the new heroes. The new champions can be won from now on.
    Logic::UnlockCharactersByProgression(application, player);
    // Gives the player the cards of the reached milestones.
    Logic::ObtainCharactersByProgression(application, player);
    lastPrestigePoints = points;
}

void ProgressUnlockListener::UnlockFeatures()
{
    Logic::OnboardingContext& onboarding = application.OnboardingContext;
    if (onboarding.WasPrologueDone())
        onboarding.UnlockLeaguesMapEntryPoint();
    if (user.CurrentPlayer()->IsInTournament())
        return; // All other features become available only between tournaments.

    if (onboarding.HasPlayedEnoughToUnlock("onboarding_shop"))
        onboarding.UnlockShopEntryPoint();
    if (onboarding.HasPlayedEnoughToUnlock("onboarding_quests") && !onboarding.WasQuestsIntroduced())
        onboarding.UnlockQuestsEntryPoint();
    // Quests may have been unlocked without creating the first quests, for example by the developer menu.
    const Data::QuestData& quests = *user.CurrentPlayer()->Quests;
    if (onboarding.WasQuestsIntroduced() && quests.DailyQuests.empty() && quests.WeeklyQuests.empty())
        GuardOnce([this] { resetter.QuestsResetter.TrySetupQuests(); });
    if (onboarding.HasPlayedEnoughToUnlock("onboarding_unlock_offers"))
        onboarding.UnlockLeagueOffers();
    if (onboarding.HasPlayedEnoughToUnlock("onboarding_rotational_offers"))
        onboarding.UnlockRotationalOffers();
    if (onboarding.HasPlayedEnoughToUnlock("onboarding_vault"))
        onboarding.UnlockVaultEntryPoint();
}

// A newly unlocked mode can be played today, even if the weekly rotation has the mode only on other days.
void ProgressUnlockListener::UnlockLimitedTimeEvents()
{
    const auto& schedule = *application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventsScheduleConfig);
    for (const Config::EventsCatalogEntry* event : application.Catalogs.EventsCatalog->entries)
    {
        const Config::UnlockableCatalogEntry& unlockable = Need(event->unlockableCatalogEntry);
        if (!schedule.IsEventAtAnySchedule(unlockable.id) || !eventsUnlockModel.IsEventFreshlyUnlocked(unlockable))
            continue;

        Logic::PersistUnlockedState(*user.CurrentPlayer(), unlockable.id);
        resetter.EventsUpdater.ForceLimitedTimeEvent(unlockable.id);
    }
}

}
