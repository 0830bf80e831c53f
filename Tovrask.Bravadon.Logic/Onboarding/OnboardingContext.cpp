#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr std::string_view FirstPvpTournament = "onboarding_pvp_tournament";
constexpr std::string_view RewardTrack = "onboarding_reward_track";
constexpr std::string_view Guilds = "onboarding_guilds";
constexpr std::string_view Synergies = "onboarding_synergies";
constexpr std::string_view Slots = "onboarding_slots";

bool IsDone(const Data::OnboardingData& onboarding, std::string_view step)
{
    return std::ranges::count(onboarding.DoneOnboardingSteps, step) > 0;
}

void SetDone(Data::OnboardingData& onboarding, std::string_view step)
{
    if (IsDone(onboarding, step))
        return;

    onboarding.DoneOnboardingSteps.Add(std::string(step));
    if (onboarding.CurrentOnboardingStep == step)
        onboarding.CurrentOnboardingStep.clear();
}
}

bool OnboardingContext::WasPrologueDone() const
{
    return Onboarding().IsStepDone(Data::PrologueTutorialStep::FinishProlog);
}

bool OnboardingContext::WasFirstPvpDone() const { return IsDone(Onboarding(), FirstPvpTournament); }

bool OnboardingContext::WasChampionIntroduced() const { return WasTaughtInPrologue("intro_champions"); }

bool OnboardingContext::WasHeroIntroduced() const { return WasTaughtInPrologue("hero_introduction"); }

bool OnboardingContext::WasHeroUltimateAbilityIntroduced() const
{
    return WasTaughtInPrologue("hero_ultimate_ability");
}

bool OnboardingContext::WasSynergyIntroduced() const { return IsDone(Onboarding(), Synergies); }

bool OnboardingContext::WasSlotsIntroduced() const { return IsDone(Onboarding(), Slots); }

bool OnboardingContext::WasQuestsIntroduced() const { return IsDone(Onboarding(), "onboarding_quests"); }

bool OnboardingContext::IsOpponentHeroEnabled() const { return WasPrologueDone() || Onboarding().PrologueStage > 5; }

void OnboardingContext::SetSlotsIntroduced() { SetDone(Onboarding(), Slots); }

void OnboardingContext::CompletePvpTournament()
{
    for (const std::string_view step : {FirstPvpTournament, RewardTrack, Guilds})
        SetDone(Onboarding(), step);
}

// Who skipped the prologue knows all of it, too.
bool OnboardingContext::WasTaughtInPrologue(std::string_view step) const
{
    return WasPrologueDone() || IsDone(Onboarding(), step);
}

Data::OnboardingData& OnboardingContext::Onboarding() const { return *userContext.CurrentPlayer()->Onboarding; }
}
