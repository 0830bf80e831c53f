#pragma once

#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/ChampionDetailsTutorial.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionDetailsStateModel.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows what a champion can do. The player may raise its level, mark it as a favourite or send it to the board.
class ChampionDetailsStateController : public StateController<Views::ChampionDetailsStateUiView>
{
public:
    ChampionDetailsStateController(ChampionDetailsStateArgs args, Controllers::Context& context);

    // The arguments are the champion's id and level.
    Event<std::string, int> OnUseChampionButtonClicked;
    Event<std::string, int> OnChampionUpgraded;

    const ChampionDetailsStateArgs StateArgs;
    const Logic::ChampionDetailsStateModel& Model() const { return model; }
    int ChampionPageIndex() const { return model.GetCurrentChampionIndex() + 1; }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnIdle() override;

private:
    bool IsInitialTutorialDone() const;
    void ListenToView();
    void ListenToCard();
    void SetUpButtons();
    void ShowChampion();
    void ShowButtons();
    bool ShouldHintAtUpgrade() const
    {
        return StateArgs.IsUpgradeButtonEnabled && model.IsChampionUpgradable() &&
               !model.HasPlayerUpgradedAnyChampion();
    }
    void TurnPage(bool toNext);
    void Upgrade();
    void OfferCards();
    void Use();
    void ToggleFavorite();
    void ExplainSynergy(const Config::IChampionSynergyEntry& classOrOrigin, Host::SceneObject& source);
    void ExplainStat(Views::ChampionStatInfo stat, Views::ButtonComponent* source);

    Logic::ChampionDetailsStateModel model;
    std::optional<ChampionDetailsTutorial> tutorial;
};

}
