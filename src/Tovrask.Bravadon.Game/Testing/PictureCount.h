#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <QtQuick/QQuickWindow>

namespace Tovrask::Bravadon::Game
{

// Returns how many pictures are drawn during this number of frames. A new picture is needed only after a frame in which
// something has changed, or may have changed. The game must have been started with PlayOptions::draws.
inline int CountPictures(PlayedGame& game, int frames, double frameSeconds)
{
    game.test.stage.Picture(); // Earlier changes are drawn first, including what other threads still prepare.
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
