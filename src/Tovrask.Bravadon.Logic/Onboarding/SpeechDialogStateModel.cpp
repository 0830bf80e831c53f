#include "Tovrask.Bravadon.Logic/Onboarding/SpeechDialogStateModel.h"

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogActorViewConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::vector<std::string> SplitIntoLines(std::string_view text)
{
    constexpr std::string_view Separator = "//";
    std::vector<std::string> lines;
    while (true)
    {
        const size_t end = text.find(Separator);
        lines.emplace_back(text.substr(0, end));
        if (end == text.npos)
            return lines;

        text.remove_prefix(end + Separator.size());
    }
}

// If a dialog has more lines than speakers, the last speaker has all remaining lines.
const AssetReference& GetSpeaker(const Config::SpeechDialogEntry& entry, size_t line)
{
    const size_t turn = std::min(line, entry.secondaryActorsViewConfig.size());
    return turn == 0 ? entry.actorViewConfig : entry.secondaryActorsViewConfig[turn - 1];
}

}

SpeechDialogStateModel::SpeechDialogStateModel(const Config::SpeechDialogEntry& entry,
    AssetBundles::IAssetLoaderFactory& assets, std::span<const FormatArgument> dynamicParams)
{
    const Localizer& localizer = Localizer::Instance();
    for (std::string& text : SplitIntoLines(localizer.GetFilledText(entry.dialogKey, dynamicParams)))
    {
        const auto& actor = assets.Load<Config::SpeechDialogActorViewConfig>(GetSpeaker(entry, dialogs.size()));
        dialogs.push_back({
            .Text = std::move(text),
            .DialogId = Format("{0}_{1}", entry.dialogKey, dialogs.size()),
            .Actor =
                {
                    .ActorName = localizer.GetText(actor.actorNameKey),
                    .ActorSize = entry.actorSize,
                    .SpeechPosition = entry.actorPosition,
                    .ActorViewConfig = &actor,
                    .UseDarkMode = actor.userDarkFactionMaterial,
                },
            .ShouldPause = entry.shouldPauseGame,
        });
    }
}

const Data::DialogViewData& SpeechDialogStateModel::GetCurrentDialog() const
{
    if (!HasDialogToShow())
        throw ArgumentOutOfRangeException("index", "There are no more dialogs to shows");

    return dialogs[index];
}

bool SpeechDialogStateModel::DidActorChange() const
{
    return index > 0 && HasDialogToShow() && GetNewActor().ActorViewConfig != GetPreviousActor().ActorViewConfig;
}

}
