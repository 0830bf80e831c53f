#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyStateControllers.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::GuildArtifactGridRowData;
using Data::GuildArtifactViewData;
using Views::RowList;

namespace
{

// Returns null if the artifact is not in this row.
GuildArtifactViewData* TryFind(GuildArtifactGridRowData& row, const std::string& artifactId)
{
    for (auto& artifact : row.Artifacts)
    {
        if (artifact && artifact->Id == artifactId)
            return &*artifact;
    }
    return nullptr;
}

}

GuildCraftingStateController::GuildCraftingStateController(Controllers::Context& context)
    : GuildSmithyStateController(context, "CraftingState")
{
}

void GuildCraftingStateController::OnCreate()
{
    GuildSmithyStateController::OnCreate();
    Listen(Grid().OnPanelClicked, [this](const auto& artifact, int panel) { ShowRows(&artifact, panel); });
    Listen(Grid().OnBeginForgingClicked, [this](const auto& artifact) { BeginCraftingArtifact(artifact.Id); });
    Listen(Grid().OnCellSelected,
        [this](int index)
        {
            model.SelectedCellIndex = index;
            UpdateArtifactGrid();
        });
}

void GuildCraftingStateController::UpdateArtifactGrid() { ShowRows(/*focused=*/nullptr, /*arrowPosition=*/0); }

// Shows the focused artifact's details below its row. An arrow points to the artifact's place in the row.
void GuildCraftingStateController::ShowRows(const GuildArtifactViewData* focused, int arrowPosition)
{
    RowList::Rows rows;
    AddWorkRows(rows);
    const std::optional<int> detailsIndex = AddBlueprintRows(rows, focused, arrowPosition);
    Grid().List().SetRows(std::move(rows));
    if (detailsIndex)
        Grid().ScrollToPanel(*detailsIndex);
}

void GuildCraftingStateController::AddWorkRows(RowList::Rows& rows)
{
    rows.push_back(Grid().MakeHeading(Localizer::Instance().GetText("guild_smithy.in_progress")));
    for (GuildArtifactViewData& artifact : model.GetInProgressArtifacts())
    {
        const auto index = static_cast<int>(rows.size()); // The heading also counts.
        artifact.IsSelected = index == model.SelectedCellIndex;
        rows.push_back(Grid().MakeCraftingRow(std::move(artifact), index, model.GetContributionAmount()));
    }
}

std::optional<int> GuildCraftingStateController::AddBlueprintRows(
    RowList::Rows& rows, const GuildArtifactViewData* focused, int arrowPosition)
{
    rows.push_back(Grid().MakeHeading(Localizer::Instance().GetText("guild_smithy.blueprints")));
    std::optional<int> detailsIndex;
    for (GuildArtifactGridRowData& row : model.CreateArtifactBlueprintsData())
    {
        GuildArtifactViewData* const chosen = focused ? TryFind(row, focused->Id) : nullptr;
        if (chosen)
            chosen->IsSelected = true;
        rows.push_back(Grid().MakePanels(row));
        if (chosen)
        {
            detailsIndex = static_cast<int>(rows.size());
            rows.push_back(Grid().MakeBlueprintDetails(*chosen, arrowPosition));
        }
    }
    return detailsIndex;
}

// After any contribution, even of 0 runes, the artifact is in progress.
void GuildCraftingStateController::BeginCraftingArtifact(const std::string& artifactId)
{
    Ask(Smithy().SendArtifactContribution(artifactId, /*contributionAmount=*/0), [](const auto&) {});
}

ArmoryStateController::ArmoryStateController(Controllers::Context& context, ArmoryStateArgs args)
    : GuildSmithyStateController(context, "ArmoryState"), stateArgs(args)
{
}

void ArmoryStateController::OnCreate()
{
    GuildSmithyStateController::OnCreate();
    Listen(Grid().OnPanelClicked,
        [this](const auto& artifact, int panel)
        {
            model.SelectedArtifact = artifact.Id;
            model.SelectedArtifactArrowPosition = panel;
            UpdateArtifactGrid();
        });
}

void ArmoryStateController::UpdateArtifactGrid()
{
    // The selected artifact, with the progress towards its next tier.
    const std::optional<GuildArtifactViewData> selected = model.GetInProgressArtifact();
    RowList::Rows rows;
    for (GuildArtifactGridRowData& row : model.CreateArtifactsData())
    {
        GuildArtifactViewData* const selectedPanel = TryFind(row, model.SelectedArtifact);
        if (selectedPanel)
            selectedPanel->IsSelected = true;
        rows.push_back(Grid().MakePanels(row));
        if (selectedPanel && selected)
            rows.push_back(Grid().MakeCraftingDetails(
                *selected, model.SelectedArtifactArrowPosition, model.GetContributionAmount()));
    }
    UiView().SetEmpty(rows.empty());
    Grid().List().SetRows(std::move(rows));
}

GuildArtifactSelectionGridStateController::GuildArtifactSelectionGridStateController(
    Controllers::Context& context, GuildArtifactSelectionGridStateArgs args)
    : StateController(context, "GuildArtifactSelectionGridState", ScreenType::Opaque), stateArgs(std::move(args))
{
}

void GuildArtifactSelectionGridStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonClicked(), &GuildArtifactSelectionGridStateController::ConfirmArtifactSelection);
}

// The player cannot choose. The blacksmith picks the artifacts at random.
void GuildArtifactSelectionGridStateController::ConfirmArtifactSelection()
{
    constexpr size_t NumberOfArtifacts = 3;
    constexpr int CountOfEach = 3;

    FixedPoint::Random random = Logic::NewRandom();
    List<Ref<Data::ArtifactData>> chosen;
    for (const auto* entry :
        Logic::TakeRandomElements(Context().Application.Catalogs.ArtifactsCatalog->entries, NumberOfArtifacts, random))
        chosen.Add(New<Data::ArtifactData>(entry->id, CountOfEach));
    if (stateArgs.OnArtifactSelectionConfirmed)
        stateArgs.OnArtifactSelectionConfirmed(chosen);
    PopState();
}

State NewGuildCraftingState(Context& context) { return std::make_shared<GuildCraftingStateController>(context); }

State NewArmoryState(Context& context, ArmoryStateArgs args)
{
    return std::make_shared<ArmoryStateController>(context, args);
}

State NewGuildArtifactSelectionGridState(Context& context, GuildArtifactSelectionGridStateArgs args)
{
    return std::make_shared<GuildArtifactSelectionGridStateController>(context, std::move(args));
}

}
