#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarSelectionStateModel.h"
#include "Tovrask.Bravadon.Views/Avatars/AvatarSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"

namespace Tovrask::Bravadon::Controllers
{

class AvatarSelectionStateController : public StateController<Views::AvatarSelectionStateUiView>
{
public:
    explicit AvatarSelectionStateController(Controllers::Context& context);

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void ShowAvatar();
    Views::TooltipPlace PlaceAt(Views::ButtonComponent& button);

    Logic::AvatarSelectionStateModel model;
};

}
