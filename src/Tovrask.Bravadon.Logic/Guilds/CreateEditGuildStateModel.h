#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::ShitList
{
struct ShitListExplorer;
}

namespace Tovrask::Bravadon::BackendConfigs
{
struct GuildsConfig;
}

namespace Tovrask::Bravadon::Config
{
struct CreateEditGuildStateConfig;
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The guild that the player is founding or changing, and the price.
class CreateEditGuildStateModel
{
public:
    using Params = Networking::CreateUpdateGuildParams;

    // If `guild` is null, a new guild is founded.
    CreateEditGuildStateModel(const Config::CreateEditGuildStateConfig& config,
        const ShitList::ShitListExplorer& filter, const ApplicationContext& application,
        const Networking::GuildInfoFull* guild);

    const Params& GetCreateUpdateGuildParams() const { return *current; }
    const Ref<Params>& GetOldCreateUpdateGuildParams() const { return old; } // Null for a new guild.
    Ref<Params> CopyParams() const;
    Networking::GuildEditedCreatedEventParams GetEventParams(const std::string& guildId) const;

    void SetGuildName(std::string name); // removes spaces at the end of the name
    void SetGuildDescription(std::string description) { current->Description = std::move(description); }
    void SetGuildCrest(Networking::GuildCrestData crest) { current->CrestData = std::move(crest); }
    void SetGuildCountryFlag(std::string flag) { current->CountryFlag = std::move(flag); }
    void SetGuildApplicationType(Networking::GuildApplicationType type) { current->ApplicationType = type; }
    void SetLeagueRequirement(std::string leagueId) { current->LeagueRequirement = std::move(leagueId); }

    std::vector<Data::CarouselData<Networking::GuildApplicationType>> GetGuildTypeOptions() const;

    int GetCostAmount() const;
    const Config::CurrencyCatalogEntry& GetCostCurrencyCatalogEntry() const;
    std::string GetButtonCostText() const; // Each of these three texts is empty if it has no price to show.
    std::string GetNameCostText() const;
    std::string GetCrestCostText() const;
    bool HasEnoughCurrency() const;

    bool IsAlteredName() const { return old && old->Name != current->Name; }
    bool IsAlteredCrest() const { return old && old->CrestData != current->CrestData; }
    bool IsGuildAltered() const;

    std::string GetNameError() const; // empty if the name can be sent
    std::string GetDescriptionError() const;
    std::string GetTextValidationMessage(Networking::FieldValidationStatus status) const;

private:
    std::string GetCostText(const std::string& key, int amount) const;
    std::string GetProfanityError(const std::string& text) const;

    const Config::CreateEditGuildStateConfig& config;
    const ShitList::ShitListExplorer& filter;
    const ApplicationContext& application;
    const Ref<BackendConfigs::GuildsConfig> prices;
    const Ref<Params> current = New<Params>();
    Ref<Params> old;
};

}
