#include "Tovrask.Bravadon.Views/Effects/FxPlayer.h"

#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

FxComponent& FxPlayer::GetFxComponent(std::string_view id)
{
    for (FxComponent* fx : GetAllFxs())
        if (fx->Id() == id)
            return *fx;

    throw ArgumentException("Unable to get fx component with id: " + std::string(id));
}

// Returns the enabled effects for this kind of event. The list is a member, so that a battle allocates no new list for
// each event. The next call overwrites the list.
const std::vector<FxComponent*>& FxPlayer::GetFxComponent(const FxData& fxData)
{
    matchingFxs.clear();
    for (FxComponent* fx : GetAllFxs())
        if (fx->DataType() == typeid(fxData) && fx->IsActiveInHierarchy())
            matchingFxs.push_back(fx);
    return matchingFxs;
}

const std::vector<FxComponent*>& FxPlayer::GetAllFxs()
{
    if (allFxs.empty())
        allFxs = FindAll<FxComponent>();
    return allFxs;
}

void FxPlayer::StopAllFx()
{
    for (FxComponent* fx : GetAllFxs())
        fx->Stop();
}

}
