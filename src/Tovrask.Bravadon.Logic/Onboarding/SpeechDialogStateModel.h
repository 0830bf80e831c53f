#pragma once

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Onboarding/DialogViewData.h"

#include <span>
#include <vector>

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct SpeechDialogEntry;
}

namespace Tovrask::Bravadon::Logic
{

// The lines of a dialog, and the speaker of each line. In the dialog's text, "//" separates the lines.
class SpeechDialogStateModel
{
public:
    SpeechDialogStateModel(const Config::SpeechDialogEntry& entry, AssetBundles::IAssetLoaderFactory& assets,
        std::span<const Base::FormatArgument> dynamicParams);

    bool HasDialogToShow() const { return index < dialogs.size(); }
    const Data::DialogViewData& GetCurrentDialog() const; // throws after the last line
    void AdvanceToNextDialog() { ++index; }

    bool DidActorChange() const;
    const Data::ActorViewData& GetPreviousActor() const { return dialogs.at(index - 1).Actor; }
    const Data::ActorViewData& GetNewActor() const { return GetCurrentDialog().Actor; }

private:
    std::vector<Data::DialogViewData> dialogs;
    size_t index = 0;
};

}
