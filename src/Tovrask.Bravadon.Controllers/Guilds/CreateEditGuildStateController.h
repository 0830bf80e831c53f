#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/CarouselController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/CreateEditGuildStateModel.h"
#include "Tovrask.Bravadon.Views/Guilds/CreateEditGuildViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Founds a guild, or edits the one that the player has.
class CreateEditGuildStateController : public GuildStateController<Views::CreateEditGuildStateUiView>
{
public:
    explicit CreateEditGuildStateController(Controllers::Context& context);

    Event<Ref<Networking::CreateUpdateGuildParams>> SubmitButtonClickedEvent; // after the founding price was confirmed
    // Raised only if gems were paid. The second value is the number of gems.
    Event<Networking::GuildEditedCreatedEventParams, int> GuildCreatedOrEditedEvent;
    Event<Networking::GuildEditPairEventParams> GuildEditedEvent;
    bool IsEditMode = false;

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnIdle() override { TrySendConfirmed(); }

private:
    std::vector<Data::CarouselData<std::string>> GetLeagueOptions() const;
    void ListenToView();
    void TrySwitchToEditGuild();
    void UpdatePrice();
    void UpdateName(const std::string& name);
    void UpdateDescription(const std::string& description);
    void UpdateFlag(const std::string& flag);
    void OpenFlagSelectionState();
    void OpenCrestCreationState();
    void OnGuildCrestChanged(const Networking::GuildCrestData& crest);
    void SubmitCreateOrEditGuild();
    bool CheckValidInputs();
    void AskToPay();
    void OnPriceConfirmed();
    void TrySendConfirmed();
    void SendRequest();
    void ProcessResult(const Ref<Networking::GuildCreateUpdateRequestResult>& result);
    void ShowValidationErrors(const Networking::GuildCreateUpdateRequestResult& result);
    void ReportSpentGems(const std::string& guildId);

    std::optional<Logic::CreateEditGuildStateModel> model;
    std::optional<CarouselController<std::string>> leagueCarousel;
    std::optional<CarouselController<Networking::GuildApplicationType>> typeCarousel;
    std::string editedGuildId; // empty if the player founds a new guild
    bool isCreateOrEditPopupMessageConfirmed = false;
};

struct GuildCrestSelectionStateArgs
{
    std::optional<Networking::GuildCrestData> CrestData; // null for the default crest
    std::function<void(Networking::GuildCrestData)> OnCrestDataChanged;
};

class GuildCrestSelectionStateController : public StateController<Views::GuildCrestSelectionStateUiView>
{
public:
    GuildCrestSelectionStateController(Controllers::Context& context, GuildCrestSelectionStateArgs args);

protected:
    void OnCreate() override;

private:
    void ConfirmCrestChange();

    const GuildCrestSelectionStateArgs args;
};

}
