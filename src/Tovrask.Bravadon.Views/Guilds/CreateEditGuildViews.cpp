#include "Tovrask.Bravadon.Views/Guilds/CreateEditGuildViews.h"

namespace Tovrask::Bravadon::Views
{

void FieldMessageUiView::ShowError(const std::string& message)
{
    Show(message, true);
    wobbleDirector->PlayFromStart();
}

void FieldMessageUiView::Show(const std::string& message, bool isFailure)
{
    isError = isFailure;
    Q_EMIT isErrorChanged();
    messageText->SetText(message);
}

void CreateEditGuildStateUiView::InitializeTextInputFields(int maxNameLength, int maxDescriptionLength)
{
    guildName->InitializeInputField({.Limit = maxNameLength, .AllowWhiteSpace = true});
    guildDescription->InitializeInputField({
        .Limit = maxDescriptionLength,
        .AllowPunctuation = true,
        .AllowWhiteSpace = true,
        .AllowWhiteSpacePrefix = true,
        .AllowMultipleWhiteSpaces = true,
    });
}

void CreateEditGuildStateUiView::SwitchToEditState(const std::string& name, const std::string& description)
{
    isEditMode = true;
    Q_EMIT formChanged();
    guildName->SetText(name);
    guildDescription->SetText(description);
}

void CreateEditGuildStateUiView::SetGuildCrest(const Data::GuildCrestUiViewData& crest)
{
    guildCrest->SetActive(true);
    guildCrest->Setup(crest);
}

void CreateEditGuildStateUiView::SetButtonCostText(const std::string& cost, bool isAffordable)
{
    canAfford = isAffordable;
    Q_EMIT formChanged();
    costButtonText->SetText(cost);
}

void GuildCrestPartsUiView::Setup(Parts offered, const Data::GuildCrestUiViewData& crest)
{
    parts = std::move(offered);
    // An offered part has only one of the three ids. The crest has all three, so an empty id never matches.
    const auto isPartOfCrest = [&](const Data::GuildCrestUiViewData& part)
    { return part.FrameId == crest.FrameId || part.PatternId == crest.PatternId || part.IconId == crest.IconId; };
    const auto current = std::ranges::find_if(parts, isPartOfCrest);
    chosen = current == parts.end() ? -1 : static_cast<int>(current - parts.begin());
    scroller->SetDataSource(this);

    constexpr double PartsToTheLeft = 1.5; // These parts stay visible beside the chosen part.
    const double position = (chosen - PartsToTheLeft) * crestSize;
    scroller->SetPosition(std::clamp(position, 0.0, scroller->LastPosition()));
}

Host::SceneObject& GuildCrestPartsUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    auto& entry = list.TakeCell<GuildCrestSelectionUiView>(*entryPrefab);
    entry.Setup(At(parts, dataIndex), dataIndex == chosen);
    clicks[&entry] = entry.OnClicked().Subscribe(
        [this, dataIndex]
        {
            chosen = dataIndex;
            OnChosen.Raise(At(parts, chosen));
            scroller->ReloadData();
        });
    return entry;
}

void GuildCrestSelectionStateUiView::Init(
    const Data::GuildCrestUiViewData& crest, Parts patterns, Parts frames, Parts icons)
{
    topGuildCrest->Setup(crest);
    patternsHolder->Setup(std::move(patterns), crest);
    framesHolder->Setup(std::move(frames), crest);
    iconsHolder->Setup(std::move(icons), crest);
    for (GuildCrestPartsUiView* row : {patternsHolder, framesHolder, iconsHolder})
    {
        row->OnChosen.Add(
            [this](const Data::GuildCrestUiViewData& part)
            {
                topGuildCrest->Setup(part);
                changeDirector->PlayFromStart();
            });
    }
}

}
