#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"

namespace Tovrask::Bravadon::Views
{

// Plays when a champion lands on the board. The template chooses the colours by the champion's rarity.
class ChampionSpawnEffectView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString effectRarity READ EffectRarity NOTIFY effectRarityChanged) // the rarity's id in the catalog

public:
    using SceneObject::SceneObject;

    void Play(const Config::RaritiesCatalogEntry& championRarity)
    {
        effectRarity = QString::fromStdString(championRarity.id);
        Q_EMIT effectRarityChanged();
        effectDirector->PlayFromStart();
    }

Q_SIGNALS:
    void effectRarityChanged();

private:
    QString EffectRarity() const { return effectRarity; }

    QString effectRarity;
    HOST_PART(Director, effectDirector)
};

}
