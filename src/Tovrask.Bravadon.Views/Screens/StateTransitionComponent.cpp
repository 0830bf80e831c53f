#include "Tovrask.Bravadon.Views/Screens/StateTransitionComponent.h"

namespace Tovrask::Bravadon::Views
{

float StateTransitionComponent::Play(
    const Entries& entries, std::string_view state, Tovrask::Timeline::TimelineEntry* otherwise)
{
    const auto found = std::ranges::find(entries, QString::fromUtf8(state), &TransitionEntry::stateName);
    Tovrask::Timeline::TimelineEntry* const chosen = found == entries.end() ? otherwise : (*found)->timelineEntry;
    return chosen ? chosen->PlayTimelineEntry() : 0;
}

}
