#include "Tovrask.Bravadon.Logic/Guilds/CreateEditGuildStateModel.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

constexpr size_t ShortestName = 3;

std::string_view UnlessBlank(const std::string& text) { return IsBlank(text) ? std::string_view() : text; }

}

CreateEditGuildStateModel::CreateEditGuildStateModel(const Config::CreateEditGuildStateConfig& config,
    const ShitList::ShitListExplorer& filter, const ApplicationContext& application, const GuildInfoFull* guild)
    : config(config),
      filter(filter),
      application(application),
      prices(application.Configurations.Get(&BackendConfigs::CdnItemConfigs::GuildsConfig))
{
    current->CountryFlag = "NF"; // no flag
    if (!guild)
        return;

    const GuildInfoBase& base = *guild->BaseInfo;
    current->Name = base.Name;
    current->CrestData = base.CrestData;
    current->Description = guild->Description;
    current->CountryFlag = base.CountryFlag;
    current->ApplicationType = base.ApplicationType;
    current->LeagueRequirement = base.LeagueRequirement;
    old = CopyParams(); // shows later what the player has changed
}

Ref<CreateUpdateGuildParams> CreateEditGuildStateModel::CopyParams() const { return New<Params>(*current); }

GuildEditedCreatedEventParams CreateEditGuildStateModel::GetEventParams(const std::string& guildId) const
{
    GuildEditedCreatedEventParams params{.Guild = CopyParams(), .GuildId = guildId};
    if (!old)
        return params; // A new guild has no type of edit.

    if (IsAlteredName() && IsAlteredCrest())
        params.TypeOfEdit = "both";
    else if (IsAlteredName())
        params.TypeOfEdit = "name";
    else if (IsAlteredCrest())
        params.TypeOfEdit = "crest";
    else
        params.TypeOfEdit = "";
    return params;
}

void CreateEditGuildStateModel::SetGuildName(std::string name)
{
    name.erase(name.find_last_not_of(' ') + 1);
    current->Name = std::move(name);
}

std::vector<Data::CarouselData<GuildApplicationType>> CreateEditGuildStateModel::GetGuildTypeOptions() const
{
    using enum GuildApplicationType;
    const auto option = [](GuildApplicationType type, const std::string& nameKey, const std::string& descriptionKey)
    {
        return Data::CarouselData<GuildApplicationType>{
            .ItemData = type,
            .ItemName = Localizer::Instance().GetText(nameKey),
            .ItemDescription = Localizer::Instance().GetText(descriptionKey),
        };
    };
    return {
        option(FreeToJoin, config.freeToJoinKey, config.freeToJoinInfoKey),
        option(InviteOnly, config.inviteOnlyKey, config.inviteOnlyInfoKey),
        option(RequiresApproval, config.requiresApprovalKey, config.requiresApprovalInfoKey),
    };
}

int CreateEditGuildStateModel::GetCostAmount() const
{
    if (!old)
        return prices->CreationCurrencyCost->Amount;

    return (IsAlteredName() ? prices->NameEditCurrencyCost->Amount : 0) +
           (IsAlteredCrest() ? prices->CrestEditCurrencyCost->Amount : 0);
}

const Config::CurrencyCatalogEntry& CreateEditGuildStateModel::GetCostCurrencyCatalogEntry() const
{
    const auto& editCost = IsAlteredCrest() ? prices->CrestEditCurrencyCost : prices->NameEditCurrencyCost;
    return application.Catalogs.CurrenciesCatalog->GetByBackendId((old ? editCost : prices->CreationCurrencyCost)->Id);
}

std::string CreateEditGuildStateModel::GetButtonCostText() const
{
    const int amount = GetCostAmount();
    return amount == 0 ? "" : Format(" {0} {1}", GetCostCurrencyCatalogEntry().FormattedSpriteText(), amount);
}

std::string CreateEditGuildStateModel::GetNameCostText() const
{
    return IsAlteredName() ? GetCostText(config.nameEditCostMessageKey, prices->NameEditCurrencyCost->Amount) : "";
}

std::string CreateEditGuildStateModel::GetCrestCostText() const
{
    return IsAlteredCrest() ? GetCostText(config.crestEditCostMessageKey, prices->CrestEditCurrencyCost->Amount) : "";
}

bool CreateEditGuildStateModel::HasEnoughCurrency() const
{
    return application.Banker.HasEnoughCurrency({&GetCostCurrencyCatalogEntry(), GetCostAmount()});
}

bool CreateEditGuildStateModel::IsGuildAltered() const
{
    return old &&
           (IsAlteredName() || IsAlteredCrest() || UnlessBlank(old->Description) != UnlessBlank(current->Description) ||
               old->CountryFlag != current->CountryFlag || old->ApplicationType != current->ApplicationType ||
               old->LeagueRequirement != current->LeagueRequirement);
}

// A name or description that was not changed is always valid, because it was accepted before. Otherwise, an old text
// could keep the player from changing the rest of the form.
std::string CreateEditGuildStateModel::GetNameError() const
{
    if (old && !IsAlteredName())
        return {};
    if (CharactersOf(current->Name).size() < ShortestName || IsBlank(current->Name))
        return Localizer::Instance().GetText(config.nameTooShort);
    return GetProfanityError(current->Name);
}

std::string CreateEditGuildStateModel::GetDescriptionError() const
{
    return old && old->Description == current->Description ? "" : GetProfanityError(current->Description);
}

std::string CreateEditGuildStateModel::GetTextValidationMessage(FieldValidationStatus status) const
{
    return status == FieldValidationStatus::Ok ? "" : Localizer::Instance().GetText(config.notUniqueKey);
}

std::string CreateEditGuildStateModel::GetCostText(const std::string& key, int amount) const
{
    return Localizer::Instance().GetText(key, GetCostCurrencyCatalogEntry().FormattedSpriteText(), amount);
}

std::string CreateEditGuildStateModel::GetProfanityError(const std::string& text) const
{
    const bool isProfane = !IsBlank(text) && filter.MatchingAnyEntry(text);
    return isProfane ? Localizer::Instance().GetText(config.profanityFilterFailedKey) : "";
}

}
