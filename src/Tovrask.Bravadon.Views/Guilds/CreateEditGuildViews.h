#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A message about a form field: an error, or the cost of a change. FieldMessage.qml defines its look.
class FieldMessageUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isError MEMBER isError NOTIFY isErrorChanged)

public:
    void ShowInfo(const std::string& message) { Show(message, false); } // An empty message hides the view.
    void ShowError(const std::string& message);                         // The field also wobbles.

Q_SIGNALS:
    void isErrorChanged();

private:
    void Show(const std::string& message, bool isFailure);

    HOST_PART(TextComponent, messageText)
    HOST_PART(Director, wobbleDirector)
    bool isError = false;
};

class CreateEditGuildStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isEditMode MEMBER isEditMode NOTIFY formChanged)
    Q_PROPERTY(bool canAfford MEMBER canAfford NOTIFY formChanged)

public:
    Event<>& OnFlagSelectionButtonClicked() { return flagSelectionButton->OnClicked; }
    Event<>& OnCrestCreationButtonClicked() { return crestCreationButton->OnClicked; }
    Event<>& OnCreateOrEditGuildButtonClicked() { return createGuildButton->OnClicked; }
    Event<std::string>& OnNameChange() { return guildName->OnValueChanged; }
    Event<std::string>& OnDescriptionChange() { return guildDescription->OnValueChanged; }

    CarouselComponent& TypeCarousel() const { return *typeCarousel; }
    CarouselComponent& RequirementCarousel() const { return *requirementCarousel; }
    FieldMessageUiView& NameMessage() const { return *guildNameMessage; }
    FieldMessageUiView& DescriptionMessage() const { return *guildDescriptionMessage; }
    FieldMessageUiView& CrestMessage() const { return *guildCrestMessage; }

    void InitializeTextInputFields(int maxNameLength, int maxDescriptionLength);
    void SwitchToEditState(const std::string& name, const std::string& description);
    void SetGuildCrest(const Data::GuildCrestUiViewData& crest); // Before this call, the form asks for a crest.
    void SetLocationText(const std::string& flagAndCountry) { flagSelectionButton->SetText(flagAndCountry); }
    void SetButtonCostText(const std::string& cost, bool isAffordable);

Q_SIGNALS:
    void formChanged();

private:
    VIEW_PART(ButtonComponent, flagSelectionButton)
    VIEW_PART(ButtonComponent, crestCreationButton)
    VIEW_PART(ButtonComponent, createGuildButton)
    VIEW_PART(BravadonInputFieldComponent, guildName)
    VIEW_PART(BravadonInputFieldComponent, guildDescription)
    VIEW_PART(FieldMessageUiView, guildNameMessage)
    VIEW_PART(FieldMessageUiView, guildDescriptionMessage)
    VIEW_PART(FieldMessageUiView, guildCrestMessage)
    VIEW_PART(CarouselComponent, typeCarousel)
    VIEW_PART(CarouselComponent, requirementCarousel)
    VIEW_PART(GuildCrestUiView, guildCrest)
    HOST_PART(TextComponent, costButtonText)
    bool isEditMode = false;
    bool canAfford = true;
};

// A frame, pattern or icon that the player can choose for the crest.
class GuildCrestSelectionUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClicked() { return button->OnClicked; }

    void Setup(const Data::GuildCrestUiViewData& part, bool isChosen)
    {
        crest->Setup(part, /*disableIfNull=*/true);
        checkMark->SetActive(isChosen);
    }

private:
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(GuildCrestUiView, crest)
    HOST_PART(SceneObject, checkMark)
};

// A row of crest parts to choose from. CrestParts.qml defines its look.
class GuildCrestPartsUiView : public Host::SceneObject, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double crestSize MEMBER crestSize)

public:
    using Parts = std::vector<Data::GuildCrestUiViewData>;

    Event<Data::GuildCrestUiViewData> OnChosen;

    // Marks the crest's current part and scrolls to it.
    void Setup(Parts offered, const Data::GuildCrestUiViewData& crest);

private:
    int GetNumberOfCells() const override { return static_cast<int>(parts.size()); }
    double GetCellViewSize(int) const override { return crestSize; }
    SceneObject& GetCellView(Host::ScrollList& list, int dataIndex) override;

    HOST_PART(ScrollList, scroller)
    PART(QQmlComponent, entryPrefab)
    double crestSize = 0;
    Parts parts;
    int chosen = -1;
    std::map<const SceneObject*, Subscription> clicks;
};

class GuildCrestSelectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Parts = GuildCrestPartsUiView::Parts;

    Event<>& OnConfirmClicked() { return confirmButton->OnClicked; }

    const GuildCrestUiView& TopGuildCrest() const { return *topGuildCrest; }
    void Init(const Data::GuildCrestUiViewData& crest, Parts patterns, Parts frames, Parts icons);

private:
    VIEW_PART(ButtonComponent, confirmButton)
    VIEW_PART(GuildCrestUiView, topGuildCrest)
    VIEW_PART(GuildCrestPartsUiView, patternsHolder)
    VIEW_PART(GuildCrestPartsUiView, framesHolder)
    VIEW_PART(GuildCrestPartsUiView, iconsHolder)
    HOST_PART(Director, changeDirector)
};

}
