#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifiersPanelController.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Logic/Armies/FormationConstraints.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr Host::Color NeutralColor{0.36f, 0.25f, 0.65f, 1};

const Config::IChampionSynergyEntry& GetClassOrOrigin(const Config::Catalogs& catalogs, const std::string& id)
{
    if (const Config::IChampionSynergyEntry* entry = catalogs.ClassesCatalog->GetEntry(id))
        return *entry;
    if (const Config::IChampionSynergyEntry* entry = catalogs.OriginsCatalog->GetEntry(id))
        return *entry;
    throw ArgumentException("Invalid class or origin! " + id);
}

}

TournamentModifiersPanelController::TournamentModifiersPanelController(Controllers::Context& context,
    Views::TournamentModifiersPanelUiView& uiView, const Logic::TournamentModifiersModel& model,
    Logic::IChampionPositioner& positioner, AssetBundles::IAssetLoaderFactory& assetFactory,
    TooltipCreator& tooltipCreator, AssetReference tooltipUiView)
    : context(context),
      uiView(uiView),
      model(model),
      assetFactory(assetFactory),
      tooltipCreator(tooltipCreator),
      tooltipUiView(std::move(tooltipUiView))
{
    subscriptions.push_back(
        positioner.OnChampionNumberChanged.Subscribe(this, &TournamentModifiersPanelController::RefreshViews));
    subscriptions.push_back(
        uiView.OnModifierClicked.Subscribe(this, &TournamentModifiersPanelController::PresentTooltip));
    RefreshViews();
}

void TournamentModifiersPanelController::RefreshViews()
{
    std::vector<Views::TournamentModifierViewData> modifiers;
    for (const auto& modifier : model.GetCurrentModifiers())
        modifiers.push_back(CreateViewData(*modifier));
    uiView.UpdateModifierViews(modifiers);
}

Views::TournamentModifierViewData TournamentModifiersPanelController::CreateViewData(
    const Data::TournamentModifierData& modifier) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const auto& entry = Need(catalogs.TournamentModifiersCatalog->GetEntry(modifier.Id));
    const auto& config = assetFactory.Load<Config::TournamentModifierViewConfig>(entry.viewConfig);
    Views::TournamentModifierViewData data{.Icon = config.icon, .Color = NeutralColor};
    const auto showTarget = [&](const std::string& classOriginId)
    {
        const Config::IChampionSynergyEntry& target = GetClassOrOrigin(catalogs, classOriginId);
        data.Icon = target.icon;
        data.Color = target.uiColor;
    };

    int amount = 0;
    if (const auto* added = dynamic_cast<const Data::AddBattleModifierData*>(&modifier))
    {
        showTarget(added->TargetClassOrigin);
        amount = added->Amount;
        data.AmountText = Format(amount > 0 ? "+{0}%" : "{0}%", amount);
    }
    else if (const auto* limited = dynamic_cast<const Data::ClassOriginLimitData*>(&modifier))
    {
        showTarget(limited->ClassOriginId);
        amount = limited->AllowedChampions;
        const int placed = CountChampions(limited->ClassOriginId);
        data.AmountText = Format("{0}/{1}", placed, amount);
        data.ExceededLimit = placed > amount;
    }
    else if (const auto* forbidden = dynamic_cast<const Data::ClassOriginNotAllowedData*>(&modifier))
    {
        showTarget(forbidden->ClassOriginId);
        data.IsForbidden = true;
        data.ExceededLimit = CountChampions(forbidden->ClassOriginId) > 0;
    }
    else if (const auto* armySize = dynamic_cast<const Data::ArmySizeLimitOverrideData*>(&modifier))
    {
        amount = armySize->NumberOfChampions;
        data.AmountText = std::to_string(amount);
    }
    else
    {
        throw ArgumentOutOfRangeException("modifier");
    }
    data.TooltipText = Localizer::Instance().GetText(config.tooltipText, amount);
    return data;
}

int TournamentModifiersPanelController::CountChampions(const std::string& classOriginId) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    return Logic::ClassOriginLimitFormationConstraint(context.User.CurrentPlayer(), 0,
        Need(GetClassOrOrigin(catalogs, classOriginId).SynergyBase()), *catalogs.ChampionsCatalog)
        .GetCurrentAffectedChampionsAmount();
}

void TournamentModifiersPanelController::PresentTooltip(size_t index, Host::SceneObject* source) const
{
    auto data = std::make_shared<Views::SimpleTooltipViewData>();
    data->Source = source;
    data->TooltipSettings.ArrowPosition = Views::TooltipArrowPosition::Right;
    data->PrefabReference = tooltipUiView;
    data->Description = CreateViewData(*model.GetCurrentModifiers()[index]).TooltipText;
    tooltipCreator.PresentDescriptionTooltip(std::move(data));
}

}
