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
        // The first time, only the button on the last page leads to the guild.
        Data::GuildsData& playerData = *Context().User.CurrentPlayer()->Social->Guilds;
        showCloseButton = playerData.HasBeenShownGuildLegalComplianceFirstTime;
        playerData.HasBeenShownGuildLegalComplianceFirstTime = true;

        CreateArena();
        LoadSlides();
        Views::GuildLegalComplianceStateUiView& view = UiView();
        view.SetCloseButtonActive(showCloseButton);
        ShowSlide(/*index=*/0);
        Listen(view.OnCloseButtonClicked(), [this] { PresentGuildHubState(); });
        Listen(view.OnContinueButtonClicked(), [this] { PresentGuildHubState(); });
        Listen(view.OnChangeSlideRequested,
            [this](bool isNext) { ShowSlide(isNext ? currentSlide + 1 : currentSlide - 1); });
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
            page.Paragraphs.push_back(MakeParagraph(slide, i));
        UiView().ShowPage(currentSlide, count, page);
    }

    // A text can have a link and a parameter with the same index. The lists of links and parameters may be shorter.
    Views::GuildLegalComplianceViewData::Paragraph MakeParagraph(
        const Config::GuildLegalComplianceViewConfig& slide, size_t index) const
    {
        const std::string link = index < slide.slideLinks.size() ? slide.slideLinks[index] : "";
        const Parameter parameter =
            index < slide.slideParameters.size() ? slide.slideParameters[index] : Parameter::None;
        const std::string text = LocalizeText(slide.slideTexts[index], parameter);
        const std::string linkText = stateConfig.linkTextPrefix + text + stateConfig.linkTextSuffix;
        return {.Text = link.empty() ? text : linkText, .Link = link};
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
