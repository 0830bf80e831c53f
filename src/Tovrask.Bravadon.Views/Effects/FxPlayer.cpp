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

// The returned list is a member, so that its memory is used again for the next event.
const std::vector<FxComponent*>& FxPlayer::GetFxComponent(const FxData& fxData)
{
    fxsPerType.clear();
    for (FxComponent* fx : GetAllFxs())
        if (fx->DataType() == typeid(fxData) && fx->IsActiveInHierarchy())
            fxsPerType.push_back(fx);
    return fxsPerType;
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
