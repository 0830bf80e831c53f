#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Chooses random champions and heroes, which the player may use in one tournament.
class ArmyDraftStateController : public StateController<Views::ArmyDraftStateUiView>
{
public:
    ArmyDraftStateController(Controllers::Context& context, ArmyDraftStateArgs args);

    // The parameters are the old army, the new army, and its price in gems.
    Event<Ref<Data::ArmyCollectionData>, Ref<Data::ArmyCollectionData>, int> ArmyRerolled;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
    Logic::RerollModel CreateRerollModel() const;
    const Config::ArmyDraftConfig& DraftConfig() const;
    std::vector<Data::ChampionPanelData> GetChampions() const;
    std::vector<Views::DraftedCardViewData> GetChampionsViewData() const;
    std::vector<Views::DraftedCardViewData> GetHeroesViewData();
    void StartContinueTimeout();
    void ContinueDraft();
    void RerollChampions();
    void PresentChampionDetails(const std::string& championId);
    void PresentHeroDetails(const std::string& heroId);

    const ArmyDraftStateArgs stateArgs;
    std::optional<Logic::ArmyDraftStateModel> model;
};

}
