#include "Tovrask.Bravadon.Controllers/Guilds/CreateEditGuildStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/GuildAdvancedSearchStateModel.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Networking;
using Logic::GuildCrestDataMapper;

CreateEditGuildStateController::CreateEditGuildStateController(Controllers::Context& context)
    : GuildStateController(context, "CreateEditGuild", ScreenType::Transparent)
{
}

std::optional<Data::CurrencyStatusSettings> CreateEditGuildStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{.HideVaultIcon = true, .SoftCurrencyVisible = false};
}

void CreateEditGuildStateController::OnCreate()
{
    GuildStateController::OnCreate();
    schedule = {NewSocialReconnectionAutoOpen(Context(), Machine())};
    const auto& config = GetStateAsset<Config::CreateEditGuildStateConfig>();
    const Ref<GuildInfoFull> guild = Guilds().GetGuild(); // null if the player founds a new guild
    model.emplace(config, AssetFactory().Load<ShitList::ShitListExplorer>(config.shitListExplorer),
        Context().Application, guild.Get());

    Views::CreateEditGuildStateUiView& view = UiView();
    leagueCarousel.emplace(view.RequirementCarousel(), GetLeagueOptions());
    typeCarousel.emplace(view.TypeCarousel(), model->GetGuildTypeOptions());
    view.InitializeTextInputFields(config.nameInputFieldMaxLength, config.descriptionInputFieldMaxLength);
    UpdateFlag(model->GetCreateUpdateGuildParams().CountryFlag);
    TrySwitchToEditGuild();
    ListenToView();
}

// Returns the leagues that the player has reached. The guild's current requirement is also in the list, even if the
// player has not reached that league.
std::vector<Data::CarouselData<std::string>> CreateEditGuildStateController::GetLeagueOptions() const
{
    const Logic::ApplicationContext& application = Context().Application;
    const Ref<GuildInfoFull> guild = Guilds().GetGuild();
    const int requiredPoints =
        guild ? Logic::LeagueRequirements(application).GetPrestigePoints(guild->BaseInfo->LeagueRequirement) : 0;
    const int ownPoints = Logic::GetPrestigePoints(*Context().User.CurrentPlayer(), application.Catalogs);
    return Logic::GuildAdvancedSearchStateModel::GetGuildPrestigePointsOptions(
        application, std::max(requiredPoints, ownPoints));
}

void CreateEditGuildStateController::ListenToView()
{
    Views::CreateEditGuildStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnCreateOrEditGuildButtonClicked(), &CreateEditGuildStateController::SubmitCreateOrEditGuild);
    Listen(view.OnCrestCreationButtonClicked(), &CreateEditGuildStateController::OpenCrestCreationState);
    Listen(view.OnFlagSelectionButtonClicked(), &CreateEditGuildStateController::OpenFlagSelectionState);
    Listen(view.OnNameChange(), &CreateEditGuildStateController::UpdateName);
    Listen(view.OnDescriptionChange(), &CreateEditGuildStateController::UpdateDescription);
}

void CreateEditGuildStateController::OnBringToFront()
{
    GuildStateController::OnBringToFront();
    UpdatePrice();
}

void CreateEditGuildStateController::TrySwitchToEditGuild()
{
    const Ref<GuildInfoFull> guild = Guilds().GetGuild();
    if (!guild)
        return;

    const GuildInfoBase& base = *guild->BaseInfo;
    IsEditMode = true;
    editedGuildId = base.GuildId;
    UiView().SwitchToEditState(base.Name, guild->Description);
    if (!base.CrestData.IsEmpty())
        OnGuildCrestChanged(base.CrestData);
    leagueCarousel->SetSelected(base.LeagueRequirement);
    typeCarousel->SetSelected(base.ApplicationType);
}

void CreateEditGuildStateController::UpdatePrice()
{
    UiView().SetButtonCostText(model->GetButtonCostText(), model->HasEnoughCurrency());
}

void CreateEditGuildStateController::UpdateName(const std::string& name)
{
    model->SetGuildName(name);
    UiView().NameMessage().ShowInfo(model->GetNameCostText()); // The new name of an existing guild has a price.
    UpdatePrice();
}

void CreateEditGuildStateController::UpdateDescription(const std::string& description)
{
    model->SetGuildDescription(description);
    if (model->GetDescriptionError().empty())
        UiView().DescriptionMessage().ShowInfo(""); // hides the error
}

void CreateEditGuildStateController::UpdateFlag(const std::string& flag)
{
    UiView().SetLocationText(
        GetGuildLocationText(Context(), flag, GetStateAsset<Config::CreateEditGuildStateConfig>().noFlagKey));
    model->SetGuildCountryFlag(flag);
}

void CreateEditGuildStateController::OpenFlagSelectionState()
{
    PushState(NewFlagSelectionState(Context(),
        {
            .PreSelectedCountry = model->GetCreateUpdateGuildParams().CountryFlag,
            .OnFlagChanged = [this](const std::string& flag) { UpdateFlag(flag); },
        }));
}

void CreateEditGuildStateController::OpenCrestCreationState()
{
    GuildCrestSelectionStateArgs args;
    const GuildCrestData& crest = model->GetCreateUpdateGuildParams().CrestData;
    if (!crest.IsEmpty())
        args.CrestData = crest;
    args.OnCrestDataChanged = [this](const GuildCrestData& chosen) { OnGuildCrestChanged(chosen); };
    PushState(std::make_shared<GuildCrestSelectionStateController>(Context(), std::move(args)));
}

void CreateEditGuildStateController::OnGuildCrestChanged(const GuildCrestData& crest)
{
    model->SetGuildCrest(crest);
    UiView().SetGuildCrest(GuildCrestDataMapper::ToUiData(crest, Context().Application.Catalogs));
    UiView().CrestMessage().ShowInfo(model->GetCrestCostText());
    UpdatePrice();
}

void CreateEditGuildStateController::SubmitCreateOrEditGuild()
{
    isCreateOrEditPopupMessageConfirmed = false; // Each submission needs its own confirmation.
    if (!model->HasEnoughCurrency())
        return PushCurrencyShop(Context(), *this);
    if (!CheckValidInputs())
        return;

    model->SetGuildApplicationType(typeCarousel->GetSelected());
    model->SetLeagueRequirement(leagueCarousel->GetSelected());
    if (IsEditMode && !model->IsGuildAltered())
        return PopState();
    if (IsEditMode && model->GetCostAmount() < 1) // A free change needs no confirmation.
        return SendRequest();
    AskToPay();
}

void CreateEditGuildStateController::AskToPay()
{
    const auto createMessage = IsEditMode ? MessageBoxFactory::OpenPayForGuildEditingConfirmationMessage
                                          : MessageBoxFactory::OpenPayForGuildCreationConfirmationMessage;
    const std::string currency = model->GetCostCurrencyCatalogEntry().FormattedSpriteText();
    PushState(
        createMessage(Context(), std::to_string(model->GetCostAmount()), currency, [this] { OnPriceConfirmed(); }));
}

void CreateEditGuildStateController::OnPriceConfirmed()
{
    isCreateOrEditPopupMessageConfirmed = true;
    // Analytics needs this event only for a new guild. A change is reported later, by GuildEditedEvent.
    if (!IsEditMode)
        SubmitButtonClickedEvent.Raise(model->CopyParams());
    TrySendConfirmed();
}

bool CreateEditGuildStateController::CheckValidInputs()
{
    const std::string nameError = model->GetNameError();
    const std::string descriptionError = model->GetDescriptionError();
    const bool hasCrest = !model->GetCreateUpdateGuildParams().CrestData.IsEmpty();
    if (!nameError.empty())
        UiView().NameMessage().ShowError(nameError);
    if (!descriptionError.empty())
        UiView().DescriptionMessage().ShowError(descriptionError);
    if (!hasCrest)
        UiView().CrestMessage().ShowError(""); // The field wobbles without a message.
    return nameError.empty() && descriptionError.empty() && hasCrest;
}

// Called when the player confirms the price, and each time this screen becomes idle. The request is sent only after the
// message box has closed.
void CreateEditGuildStateController::TrySendConfirmed()
{
    if (Machine().CurrentState() != this || !Machine().PendingTransitions().empty())
        return;
    if (!isCreateOrEditPopupMessageConfirmed)
        return;

    isCreateOrEditPopupMessageConfirmed = false;
    // Without a connection, the schedule offers to reconnect. The player must then submit the form again.
    if (Social().IsSocialAvailable())
        SendRequest();
}

void CreateEditGuildStateController::SendRequest()
{
    const Ref<GuildInfoFull> guild = Guilds().GetGuild();
    const std::string guildId = guild ? guild->BaseInfo->GuildId : "";
    if (guildId != editedGuildId) // The player has joined or left a guild since this screen was opened.
    {
        ShowApiError(Context(), Logic::ApiCallResultType::Error);
        return PopState();
    }

    const CreateUpdateGuildParams& params = model->GetCreateUpdateGuildParams();
    const Logic::Price price(&model->GetCostCurrencyCatalogEntry(), model->GetCostAmount());
    Logic::GuildPayments& payments = Social().GuildPayments;
    Ask(IsEditMode ? payments.Change(params, price) : payments.Found(params, price),
        [this](const auto& result) { ProcessResult(result.Response); });
}

void CreateEditGuildStateController::ProcessResult(const Ref<GuildCreateUpdateRequestResult>& result)
{
    if (result && result->IsValidationFailed())
        return ShowValidationErrors(*result);
    const Ref<GuildInfoFull> guild = Guilds().GetGuild();
    if (!result || !result->IsSuccess() || !guild)
        return ShowApiError(Context(), Logic::ApiCallResultType::Error);

    const std::string guildId = guild->BaseInfo->GuildId;
    ReportSpentGems(guildId);
    if (!IsEditMode)
        return PresentGuildHubState();

    GuildEditedEvent.Raise({
        .GuildId = guildId,
        .OldGuildInfo = model->GetOldCreateUpdateGuildParams(),
        .NewGuildInfo = model->CopyParams(),
    });
    PopState();
}

void CreateEditGuildStateController::ShowValidationErrors(const GuildCreateUpdateRequestResult& result)
{
    // Both fields wobble, but only a field with an error gets a message.
    UiView().NameMessage().ShowError(model->GetTextValidationMessage(result.NameValidationStatus()));
    UiView().DescriptionMessage().ShowError(model->GetTextValidationMessage(result.DescriptionValidationStatus()));
}

void CreateEditGuildStateController::ReportSpentGems(const std::string& guildId)
{
    const Config::CurrencyCatalogEntry* const gems = Context().Application.Catalogs.CurrenciesCatalog->premiumCurrency;
    if (&model->GetCostCurrencyCatalogEntry() == gems && model->GetCostAmount() > 0)
        GuildCreatedOrEditedEvent.Raise(model->GetEventParams(guildId), model->GetCostAmount());
}

GuildCrestSelectionStateController::GuildCrestSelectionStateController(
    Controllers::Context& context, GuildCrestSelectionStateArgs args)
    : StateController(context, "GuildCrestSelectionStateController", ScreenType::Transparent), args(std::move(args))
{
}

void GuildCrestSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    UiView().Init(GuildCrestDataMapper::ToUiData(args.CrestData, catalogs), GuildCrestDataMapper::GetPatterns(catalogs),
        GuildCrestDataMapper::GetFrames(catalogs), GuildCrestDataMapper::GetIcons(catalogs));
    Listen(UiView().OnConfirmClicked(), &GuildCrestSelectionStateController::ConfirmCrestChange);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
}

void GuildCrestSelectionStateController::ConfirmCrestChange()
{
    const Data::GuildCrestUiViewData& crest = UiView().TopGuildCrest().Crest();
    if (args.OnCrestDataChanged)
        args.OnCrestDataChanged({.FrameId = crest.FrameId, .IconId = crest.IconId, .PatternId = crest.PatternId});
    PopState();
}

std::string GetGuildLocationText(const Context& context, const std::string& flag, const std::string& noFlagKey)
{
    const bool hasCountry =
        !flag.empty() && flag != Bravadon::Localization::CountryLocaleUtils::GetDefaultCountryShortName();
    const std::string name = hasCountry ? Bravadon::Localization::CountryLocaleUtils::GetCountryNameFromCode(flag)
                                        : Localizer::Instance().GetText(noFlagKey);
    return FlagsOf(context).GetFlagIconProcessedText(flag) + " " + name;
}

State NewCreateEditGuildState(Context& context) { return std::make_shared<CreateEditGuildStateController>(context); }

}
