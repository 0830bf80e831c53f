#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <QtQuick/QQuickWindow>

namespace Tovrask::Bravadon::Game
{

// How many pictures a game that draws needs for so many frames: one for each after which something looks different, or
// might.
inline int CountPictures(PlayedGame& game, int frames, double frameSeconds)
{
    game.test.stage.Picture(); // What has changed before is drawn, with all that other threads prepare.
    game.test.Draw();
    int pictures = 0;
    const auto counter = QObject::connect(&game.test.stage.Window(), &QQuickWindow::frameSwapped, [&] { ++pictures; });
    for (int frame = 0; frame < frames; ++frame)
    {
        game.Step(frameSeconds);
        game.test.Draw();
    }
    QObject::disconnect(counter);
    return pictures;
}

}
