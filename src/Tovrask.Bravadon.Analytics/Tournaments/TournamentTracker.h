#pragma once

#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentFacts.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
}

// A whole tournament, from the press of its button to its end.
namespace Tovrask::Bravadon::Analytics
{

enum class FinishType
{
    Cancel,
    Win,
    Defeat,
};
ENUM_TYPE(FinishType)

struct EndTournamentEventArgs
{
    Analytics::FinishType FinishType{};
    std::optional<Data::TournamentCancelReason> CancelReason = {};
    int PlayerPlacement = 0;
};

// Before there is a tournament: whoever starts one knows its kind.
void AddEnterTournamentEvent(
    const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId);

// While the tournament is still the current one. Once for each.
void AddEndTournamentEvents(const Controllers::Context& context, const EndTournamentEventArgs& args);

// Of a challenge between friends.
void AddEndArmyDraftEvent(const Controllers::Context& context, const Data::ArmyCollectionData& army);

}
