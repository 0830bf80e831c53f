#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"

#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Divides the width of a row equally among its tabs.
void ShareWidth(Host::SceneObject& row)
{
    const std::vector<NavigationTabUiView*> tabs = row.FindAll<NavigationTabUiView>();
    const double width = row.width() / static_cast<double>(tabs.size());
    for (size_t index = 0; index < tabs.size(); ++index)
    {
        tabs[index]->setX(width * static_cast<double>(index));
        tabs[index]->setWidth(width);
    }
}

}

void NavigationTabUiView::SetUp(const Data::NavigationData& data, const std::string& text)
{
    button->SetText(text);
    button->OnClicked.Add(
        [this, id = data.TabNavigationStateId]
        {
            if (!isChosen)
                OnTabButtonClicked.Raise(id);
        });
}

void NavigationTabUiView::SetLocked(bool isLocked)
{
    locker->SetActive(isLocked);
    button->SetEnabled(!isLocked);
}

void NavigationTabUiView::SetChosen(bool chosen)
{
    if (std::exchange(isChosen, chosen) != chosen)
        Q_EMIT isChosenChanged();
}

NavigationTabUiView& NavigationBarUiView::CreateTab(const Data::NavigationData& data, const std::string& text)
{
    return AddTab(*navigationTabUiView, *tabHolder, data, text);
}

Host::SceneObject& NavigationBarUiView::InstantiateNewSubBar()
{
    return Host::LoadView<Host::SceneObject>(*subBarPrefab, *subBarHolder);
}

NavigationTabUiView& NavigationBarUiView::CreateSubTab(
    Host::SceneObject& subBar, const Data::NavigationData& data, const std::string& text)
{
    return AddTab(*navigationSubTabUiView, subBar, data, text);
}

void NavigationBarUiView::OnCreated()
{
    SceneObject::OnCreated();
    connect(tabHolder, &QQuickItem::widthChanged, this, [this] { ShareWidth(*tabHolder); });
}

NavigationTabUiView& NavigationBarUiView::AddTab(
    QQmlComponent& look, Host::SceneObject& row, const Data::NavigationData& data, const std::string& text)
{
    auto& added = Host::LoadView<NavigationTabUiView>(look, row);
    added.SetUp(data, text);
    added.OnTabButtonClicked.Add([this](const std::string& id) { OnTabButtonClicked.Raise(id); });
    ShareWidth(row);
    return added;
}

}
