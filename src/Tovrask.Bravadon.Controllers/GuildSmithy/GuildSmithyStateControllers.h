#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildHouseStateController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildSmithyStateModels.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Views/GuildSmithy/GuildSmithyViews.h"

namespace Tovrask::Bravadon::Controllers
{

// A list of the guild's artifacts, to which members give runes. The list is created again each time the screen becomes
// idle, for example after a contribution of any member.
template<class TUiView, class TModel>
class GuildSmithyStateController : public GuildHouseStateController<TUiView>, public ITabNavigation
{
public:
    TabFamily GetNavigationType() const override { return TabFamily::Blacksmith; }

protected:
    GuildSmithyStateController(Controllers::Context& context, std::string id)
        : GuildHouseStateController<TUiView>(context, std::move(id), ScreenType::Opaque),
          model(Smithy(), this->Social().GuildsSeason, *context.Application.Catalogs.ArtifactsCatalog,
              this->AssetFactory())
    {
    }

    void OnCreate() override
    {
        GuildHouseStateController<TUiView>::OnCreate();
        this->ScheduleInGuild({
            AutoOpenHelper::SyncBlacksmithConfig(this->Context(), this->Machine()),
            AutoOpenHelper::SyncArmoryInfo(this->Context(), this->Machine()),
        });
        this->Listen(Grid().OnUpgradeClicked, [this](const auto& artifact) { ContributeToArtifact(artifact.Id); });
    }

    void OnIdle() override { UpdateArtifactGrid(); }

    virtual void UpdateArtifactGrid() = 0;

    Logic::GuildsBlacksmithHandler& Smithy() const { return this->Social().GuildsBlacksmith; }
    Views::GuildArtifactGridUiView& Grid() { return this->UiView().ArtifactGrid(); }

    TModel model;

private:
    void ContributeToArtifact(const std::string& artifactId)
    {
        if (const std::optional<int> runes = model.TryGetContribution(artifactId))
            this->Ask(Smithy().SendArtifactContribution(artifactId, *runes), [this](const auto&) { OnIdle(); });
    }
};

// Shows the artifacts that the guild is crafting for the first time, and those that nobody has started.
class GuildCraftingStateController
    : public GuildSmithyStateController<Views::GuildCraftingStateUiView, Logic::GuildCraftingStateModel>
{
public:
    explicit GuildCraftingStateController(Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void UpdateArtifactGrid() override;
    void ShowRows(const Data::GuildArtifactViewData* focused, int arrowPosition);
    void AddWorkRows(Views::RowList::Rows& rows);
    // Returns the index of the row with the focused artifact's details, or null if no artifact is focused.
    std::optional<int> AddBlueprintRows(
        Views::RowList::Rows& rows, const Data::GuildArtifactViewData* focused, int arrowPosition);
    void BeginCraftingArtifact(const std::string& artifactId);
};

// Shows the artifacts that the guild has crafted. Members can upgrade them here.
class ArmoryStateController : public GuildSmithyStateController<Views::ArmoryStateUiView, Logic::ArmoryStateModel>
{
public:
    ArmoryStateController(Controllers::Context& context, ArmoryStateArgs args);

    TabFamily GetNavigationType() const override
    {
        return stateArgs.IsOpenedFromFortress ? TabFamily::Fortress : TabFamily::Blacksmith;
    }

protected:
    void OnCreate() override;

private:
    void UpdateArtifactGrid() override;

    const ArmoryStateArgs stateArgs;
};

// Chooses three random artifacts for an army.
class GuildArtifactSelectionGridStateController : public StateController<Views::GuildArtifactSelectionGridStateUiView>
{
public:
    GuildArtifactSelectionGridStateController(Controllers::Context& context, GuildArtifactSelectionGridStateArgs args);

protected:
    void OnCreate() override;

private:
    void ConfirmArtifactSelection();

    const GuildArtifactSelectionGridStateArgs stateArgs;
};

}
