#pragma once

namespace Tovrask::Bravadon::Data
{
struct OnboardingData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// The prologue cannot be played yet. So whoever has not finished it gets what it leaves behind: a hero, the first
// champions on their tiles, and all that it teaches.
void FinishPrologue(ApplicationContext& application, Data::PlayerUserData& player);

void MarkPrologueLessonsAsDone(Data::OnboardingData& onboarding); // Without their speeches.
}
