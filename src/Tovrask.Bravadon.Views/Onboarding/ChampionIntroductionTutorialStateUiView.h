#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class ChampionIntroductionTutorialStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void AddChampion(Data::ChampionPanelCardData champion, const std::string& name);

private:
    PART(QQmlComponent, championCardTemplate)
    PART(QQuickItem, championsHolder)
};

}
