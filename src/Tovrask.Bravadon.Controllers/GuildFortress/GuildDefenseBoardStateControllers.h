#pragma once

#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildDefenseController.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildDefenseStateModel.h"
#include "Tovrask.Bravadon.Views/GuildFortress/GuildDefenseViews.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen with the army that defends the fortress. It has neither a navigation bar nor a currency bar. Closing it
// opens the list of defences.
template<class TUiView>
class GuildDefenseBoardStateController : public GuildStateController<TUiView>, public IRequireSimulation
{
public:
    const std::shared_ptr<Controllers::SimulationController>& SimulationController() const override { return battle; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    using GuildStateController<TUiView>::GuildStateController;

    virtual const Logic::GuildDefenseStateModel& DefenseModel() const = 0;
    const Config::GuildDefenseStateConfig& DefenseConfig() const
    {
        return this->template GetStateAsset<Config::GuildDefenseStateConfig>();
    }

    Task<> LoadAsync() override
    {
        co_await GuildStateController<TUiView>::LoadAsync();
        // The views of the arena and the army are created in advance, so that OnCreate does not delay a frame.
        BattleViewCounts views{this->Context().Application.Catalogs, this->AssetFactory()};
        views.AddArena(Need(DefenseConfig().arenaCatalogEntry).id);
        views.AddArmy(*DefenseModel().ArmyData);
        co_await Host::SpareViews::Current().MakeAsync(views.counts);
    }
    void CreateBoard(std::unique_ptr<Logic::IChampionPanelModel> championPanelModel)
    {
        TUiView& view = this->UiView();
        board.emplace(DefenseBoard{this->Context(), this->Machine(), *this, DefenseConfig(), DefenseModel(),
                          view.HubUiView(), view.SynergyPanel(), this->AssetFactory()},
            std::move(championPanelModel), [&view] { view.DeselectAllArtifactsAndSynergies(); });
        battle = board->Battle(); // SimulationController() returns this member.
        this->Listen(view.OnCloseButtonClicked(), [this] { CloseState(); });
        this->Listen(board->ChampionPanel().OnChampionSingleClicked,
            [this](const std::string& championId, std::optional<int> level, bool)
            {
                if (level)
                    PresentChampionDetailsState(championId, *level);
            });
        this->Listen(view.HubUiView().OnHeroDetailsButtonClicked(), [this] { PresentHeroDetailsState(); });
    }
    void OnDestroy() override
    {
        GuildStateController<TUiView>::OnDestroy();
        board.reset();
        battle = nullptr;
    }
    void OnBackButtonPressed() override { CloseState(); }
    void CloseState() { this->Machine().PresentState(NewGuildDefenseState(this->Context())); }

    // Defines what the player can do on the detail screens of the champions and of the hero.
    virtual void AllowActions(ChampionDetailsStateArgs&) {}
    virtual void AllowActions(HeroDetailsStateArgs& args) = 0;

    std::optional<GuildDefenseController> board;

private:
    void PresentChampionDetailsState(const std::string& championId, int level)
    {
        ChampionDetailsStateArgs args{
            .ChampionId = championId,
            .ChampionLevel = level,
            .Champions = board->ChampionPanel().Champions(),
            .FavoritesButtonEnabled = false,
            .EnableDuplicatesBar = false,
            .CustomPlayerArmyData = DefenseModel().ArmyData,
            .PreviousStateId = this->Id(),
        };
        AllowActions(args);
        this->PushState(NewChampionDetailsState(this->Context(), std::move(args)));
    }

    void PresentHeroDetailsState()
    {
        HeroDetailsStateArgs args;
        args.HeroId = DefenseModel().ArmyData->Hero->Id;
        args.HideLevelBadge = DefenseModel().HideHeroLevels();
        AllowActions(args);
        this->PushState(NewHeroDetailsState(this->Context(), std::move(args)));
    }

    std::shared_ptr<Controllers::SimulationController> battle;
};

class GuildDefenseSetupStateController : public GuildDefenseBoardStateController<Views::GuildDefenseSetupStateUiView>
{
public:
    explicit GuildDefenseSetupStateController(Controllers::Context& context);

    Logic::GuildDefenseSetupStateModel Model;

    void ChangeArtifactSelection(List<Ref<Data::ArtifactData>> selectedArtifacts);

protected:
    const Logic::GuildDefenseStateModel& DefenseModel() const override { return Model; }
    void OnCreate() override;
    void OnBringToFront() override;
    void OnIdle() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;
    void AllowActions(ChampionDetailsStateArgs& args) override;
    void AllowActions(HeroDetailsStateArgs& args) override;

private:
    void ListenToBoard();
    void ListenToFilter();
    void OnBeforeDragStarted(const std::string& championId);
    void SetDetailsVisible(bool areVisible);
    std::vector<Views::GuildDefenseSetupViewData> MakeArtifactCells(
        const List<Ref<Data::ArtifactData>>& artifacts) const;
    void UpdateSaveButton();
    void UpdateChampionCounter();
    void OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed);
    void OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed);
    void OnChampionDragStateChanged(const ChampionDragEventArgs& drag);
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
    const Logic::GuildDefenseStateModel& DefenseModel() const override { return Model; }
    void OnCreate() override;
    using GuildDefenseBoardStateController::AllowActions;
    void AllowActions(HeroDetailsStateArgs& args) override;

private:
    void ShowMember();
    void ShowArtifacts();
};

}
