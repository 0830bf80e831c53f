#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameStateModel.h"
#include "Tovrask.Bravadon.Views/HallOfFame/HallOfFameStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class HallOfFameStateController : public StateController<Views::HallOfFameStateUiView>
{
public:
    HallOfFameStateController(Controllers::Context& context, Data::HallOfFameType type);

    const Logic::HallOfFameStateModel& Model() const { return model; }

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void Fetch();
    void OnSeasonEntryClicked(const Data::HallOfFameSeasonEntryViewData& entry);

    const Logic::HallOfFameStateModel model;
    bool isFilled = false;
};

}
