#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Deals the champions and heroes that a tournament lends the player.
class ArmyDraftStateController : public StateController<Views::ArmyDraftStateUiView>
{
public:
    ArmyDraftStateController(Controllers::Context& context, ArmyDraftStateArgs args);

    // With the army before, the new one, and the gems that it has cost.
    Event<Ref<Data::ArmyCollectionData>, Ref<Data::ArmyCollectionData>, int> ArmyRerolled;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override;

private:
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
