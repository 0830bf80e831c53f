#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLegalComplianceStateUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Parameter = Config::SlideshowLocalizationParameterType;

// Shows a new member the rules for the member's role. The first time, there is no close button.
class GuildLegalComplianceStateController : public GuildSeasonStateController<Views::GuildLegalComplianceStateUiView>
{
public:
    explicit GuildLegalComplianceStateController(Controllers::Context& context)
        : GuildSeasonStateController(context, "GuildLegalComplianceState", ScreenType::Opaque)
    {
    }

protected:
    void OnCreate() override
    {
        GuildSeasonStateController::OnCreate();
        // The first time, the player must read all pages. Only the last page has a button to continue.
        showCloseButton = std::exchange(
            Context().User.CurrentPlayer()->Social->Guilds->HasBeenShownGuildLegalComplianceFirstTime, true);

        CreateArena();
        LoadSlides();
        Views::GuildLegalComplianceStateUiView& view = UiView();
        view.SetCloseButtonActive(showCloseButton);
        ShowSlide(/*index=*/0);
        Listen(view.OnCloseButtonClicked(), [this] { PresentGuildHubState(); });
        Listen(view.OnContinueButtonClicked(), [this] { PresentGuildHubState(); });
        Listen(view.OnChangeSlideRequested, [this](bool isNext) { ShowSlide(currentSlide + (isNext ? 1 : -1)); });
        Listen(
            view.OnHyperlinkClicked, [](const std::string& link) { Host::Platform::Current().device->OpenLink(link); });
    }

    void OnDestroy() override
    {
        GuildSeasonStateController::OnDestroy();
        arenaController.reset();
    }

    void OnBackButtonPressed() override
    {
        if (showCloseButton)
            PresentGuildHubState();
        else
            GuildSeasonStateController::OnBackButtonPressed(); // opens the home screen or a running tournament
    }

private:
    void CreateArena()
    {
        arenaController.emplace(
            AssetFactory(), Catalogs(), Need(Context().Screen.WorldCamera), Context().HomeInstanceProvider);
        arenaController->LoadArena(stateConfig.guildArenaId);
        arenaController->UpdateArenaState(Views::ArenaState::GuildArenaHub);
    }

    // Each role has its own slides. For an unknown role, the slides of soldiers are shown.
    void LoadSlides()
    {
        const auto member = Guilds().GetPlayerGuildMemberData();
        const auto& roles = *Catalogs().GuildRolesCatalog;
        const Config::GuildRoleCatalogEntry* role = member ? roles.GetEntry(member->RoleId) : nullptr;
        if (!role)
            role = roles.soldierCatalogEntry;
        slides = AssetFactory()
                     .Load<Config::GuildLegalComplianceFullViewConfig>(Need(role).guildLegalComplianceViewConfig)
                     .guildLegalComplianceViewConfigs;
    }

    void ShowSlide(int index)
    {
        const int count = static_cast<int>(slides.size());
        currentSlide = std::clamp(index, 0, count - 1);
        const Config::GuildLegalComplianceViewConfig& slide = *At(slides, currentSlide);
        Views::GuildLegalComplianceViewData page{
            .SlideTitle = Localizer::Instance().GetText(slide.slideTitle),
            .MiddleIcon = slide.middleIcon,
            .VerticalSpacing = slide.verticalSpacing,
            .ShowContinueButton = slide.showContinueButton,
        };
        if (slide.initializeIconAsGuildEmblem)
            page.GuildCrest = OwnCrest();
        for (size_t i = 0; i < slide.slideTexts.size(); ++i)
        {
            const std::string link = i < slide.slideLinks.size() ? slide.slideLinks[i] : "";
            const Parameter parameter = i < slide.slideParameters.size() ? slide.slideParameters[i] : Parameter::None;
            const std::string text = LocalizeText(slide.slideTexts[i], parameter);
            page.Paragraphs.push_back(
                {link.empty() ? text : stateConfig.linkTextPrefix + text + stateConfig.linkTextSuffix, link});
        }
        UiView().ShowPage(currentSlide, count, page);
    }

    std::string LocalizeText(const std::string& key, Parameter parameter) const
    {
        const Localizer& texts = Localizer::Instance();
        if (parameter == Parameter::NumberOfWeeksInSeason)
            return texts.GetText(key, Season().GetNumberOfWeeksFromBackend().value_or(0));
        if (parameter == Parameter::NumberOfOpponentsInGuildTournament)
            return texts.GetText(key, stateConfig.numberOfGuildsInTournament - 1);
        return texts.GetText(key);
    }

    const Config::GuildLegalComplianceStateConfig& stateConfig =
        GetStateAsset<Config::GuildLegalComplianceStateConfig>();
    std::vector<const Config::GuildLegalComplianceViewConfig*> slides;
    int currentSlide = 0;
    bool showCloseButton = false;
    std::optional<ArenaController> arenaController;
};

}

State NewGuildLegalComplianceState(Context& context)
{
    return std::make_shared<GuildLegalComplianceStateController>(context);
}

}
