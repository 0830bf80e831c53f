#pragma once

#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildDefenseController.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/Fortress/GuildDefenseStateModel.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildDefenseViews.h"

namespace Tovrask::Bravadon::Controllers
{

// A board with the army that defends the fortress. It has no bars, and leads back to the defences.
template<class TUiView>
class GuildDefenseBoardStateController : public GuildStateController<TUiView>, public IRequireSimulation
{
public:
    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override { return battle; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override
    {
        return Data::NavigationalSettings{.HideNavigationBar = true, .EnableBackButtonPress = true};
    }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return Data::CurrencyStatusSettings{.HideCurrencyStatusPanel = true};
    }

protected:
    using GuildStateController<TUiView>::GuildStateController;

    void CreateBoard(const Config::GuildDefenseStateConfig& config, const Logic::GuildDefenseStateModel& model,
        std::unique_ptr<Logic::IChampionPanelModel> championPanelModel)
    {
        TUiView& view = this->UiView();
        board.emplace(DefenseBoard{this->Context(), this->Machine(), *this, config, model, view.HubUiView(),
                          view.SynergyPanel(), this->AssetFactory()},
            std::move(championPanelModel), [&view] { view.DeselectAllArtifactsAndSynergies(); });
        battle = board->Battle();
        this->Listen(view.OnCloseButtonClicked(), [this] { CloseState(); });
    }
    void OnDestroy() override
    {
        GuildStateController<TUiView>::OnDestroy();
        board.reset();
        battle = nullptr;
    }
    void OnBackButtonPressed() override { CloseState(); }
    void CloseState() { this->Machine().PresentState(NewGuildDefenseState(this->Context())); }
    bool IsOnTop() const { return this->Machine().CurrentState() == this; }

    std::optional<GuildDefenseController> board;

private:
    std::shared_ptr<Controllers::SimulationController> battle;
};

class GuildDefenseSetupStateController : public GuildDefenseBoardStateController<Views::GuildDefenseSetupStateUiView>
{
public:
    explicit GuildDefenseSetupStateController(Controllers::Context& context);

    Logic::GuildDefenseSetupStateModel Model;

    void ChangeArtifactSelection(List<Ref<Data::ArtifactData>> selectedArtifacts);

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnBringToFront() override;
    void OnIdle() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    const Config::GuildDefenseSetupStateConfig& StateConfig() const
    {
        return GetStateAsset<Config::GuildDefenseSetupStateConfig>();
    }
    void ListenToBoard();
    void UpdateSaveButton();
    void UpdateChampionCounter();
    void OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);
    void OnChampionDragStateChanged(const ChampionDragEventArgs& drag);
    void PresentChampionDetailsState(const std::string& championId, std::optional<int> level);
    void PresentHeroDetailsState();
    void ChooseArtifacts();
    void SaveFormation();

    std::optional<ChampionFilterController> filter;
};

class GuildDefenseInspectStateController
    : public GuildDefenseBoardStateController<Views::GuildDefenseInspectStateUiView>
{
public:
    GuildDefenseInspectStateController(Controllers::Context& context, GuildDefenseInspectStateArgs args);

    const Logic::GuildDefenseInspectStateModel Model;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;

private:
    const Config::GuildDefenseInspectStateConfig& StateConfig() const
    {
        return GetStateAsset<Config::GuildDefenseInspectStateConfig>();
    }
    void ShowMember();
    void PresentChampionDetailsState(const std::string& championId, std::optional<int> level);
    void PresentHeroDetailsState();
};

}
