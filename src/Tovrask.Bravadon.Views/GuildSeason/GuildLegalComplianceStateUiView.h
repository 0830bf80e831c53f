#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/SwipeGestureRecognizerComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// One page of the rules. The texts are already translated.
struct GuildLegalComplianceViewData
{
    struct Paragraph
    {
        std::string Text;
        std::string Link; // may be empty
    };

    std::string SlideTitle;
    std::vector<Paragraph> Paragraphs;
    AssetReference MiddleIcon;
    std::optional<Data::GuildCrestUiViewData> GuildCrest; // shown instead of the icon
    int VerticalSpacing = 0;
    bool ShowContinueButton = false;
};

class GuildRuleUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClicked() { return linkButton->OnClicked; }
    void Setup(const GuildLegalComplianceViewData::Paragraph& paragraph)
    {
        ruleText->SetText(paragraph.Text);
        linkButton->SetActive(!paragraph.Link.empty());
    }

private:
    HOST_PART(TextComponent, ruleText)
    VIEW_PART(ButtonComponent, linkButton)
};

// Shows the rules of guilds page by page. A page cannot have more paragraphs than the template has GuildRuleUiViews.
class GuildLegalComplianceStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int page MEMBER page NOTIFY pageChanged)
    Q_PROPERTY(int pageCount MEMBER pageCount NOTIFY pageChanged)
    Q_PROPERTY(int verticalSpacing MEMBER verticalSpacing NOTIFY pageChanged)

public:
    Event<bool> OnChangeSlideRequested; // true for the next slide, false for the previous one
    Event<std::string> OnHyperlinkClicked;

    Event<>& OnContinueButtonClicked() { return continueButton->OnClicked; }

    void SetCloseButtonActive(bool isActive) { closeButton->SetActive(isActive); }
    void ShowPage(int index, int count, const GuildLegalComplianceViewData& data);

Q_SIGNALS:
    void pageChanged();

protected:
    void OnCreated() override;

private:
    void ShowParagraphs(const std::vector<GuildLegalComplianceViewData::Paragraph>& paragraphs);

    VIEW_PART(ButtonComponent, continueButton)
    VIEW_PART(ButtonComponent, leftArrowButton)
    VIEW_PART(ButtonComponent, rightArrowButton)
    VIEW_PART(SwipeGestureRecognizerComponent, swipeGestureRecognizerComponent)
    VIEW_PART(GuildCrestUiView, crestUiView)
    HOST_PART(ImageComponent, middleIcon)
    HOST_PART(TextComponent, slideTitle)
    HOST_PART(Director, turnTimeline)
    int page = 0;
    int pageCount = 0;
    int verticalSpacing = 0;
    Subscriptions links;
};

}
