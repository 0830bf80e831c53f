#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// Shows one of several options. After the last option, the arrows continue with the first one.
class CarouselComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<> OnChangeCarouselOption; // raised when an arrow is tapped

    void SetItemNamesList(std::vector<std::string> names);
    void SetItemDescriptionList(std::vector<std::string> descriptions); // one for each name
    bool HasDescription() const { return !itemDescriptionsList.empty(); }

    int GetSelectedIndex() const { return selectedIndex; }
    void SetSelectedIndex(int index);
    void NextValue() { Turn(1); }
    void PreviousValue() { Turn(-1); }

protected:
    void OnCreated() override;

private:
    void Turn(int step);

    VIEW_PART(ButtonComponent, nextButton)
    VIEW_PART(ButtonComponent, previousButton)
    HOST_PART(TextComponent, selectedItemNameText)
    HOST_PART(TextComponent, selectedItemDescriptionText)

    std::vector<std::string> itemNamesList;
    std::vector<std::string> itemDescriptionsList;
    int selectedIndex = 0;
};

// A row with one dot for each page. The dot of the current page is lit.
class StateCarouselVisualizerUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int pageCount MEMBER pageCount NOTIFY pagesChanged)
    Q_PROPERTY(int page MEMBER page NOTIFY pagesChanged)

public:
    using SceneObject::SceneObject;

    void SetUp(int numberOfPages, int firstPage);
    void SetActiveVisualizerToIndex(int index) { SetUp(pageCount, index); }

Q_SIGNALS:
    void pagesChanged();

private:
    int pageCount = 0;
    int page = 0;
};

}
