#pragma once

#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentFacts.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
}

// Analytics events for a whole tournament, from the tap on its button to its end.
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

// Call this before the tournament exists. The caller therefore passes its kind.
void AddEnterTournamentEvent(
    const Controllers::Context& context, TournamentKind kind, const std::string& tournamentTypeId);

// Call this while the tournament is still the current one. Only the first call for each tournament has an effect.
void AddEndTournamentEvents(const Controllers::Context& context, const EndTournamentEventArgs& args);

// Reports the heroes and champions that the player has drafted for a challenge between friends.
void AddEndArmyDraftEvent(const Controllers::Context& context, const Data::ArmyCollectionData& army);

}
