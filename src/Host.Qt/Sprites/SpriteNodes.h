#pragma once

#include <vector>

class QQuickWindow;
class QSGNode;

namespace Host
{

struct Sprite;
struct SpriteAtlas;

// Makes or changes what the drawing thread draws: all sprites as one geometry, or each by itself where there is no
// OpenGL.
QSGNode* PaintSprites(QSGNode* old, QQuickWindow& window, const SpriteAtlas& atlas, const std::vector<Sprite>& sprites);

}
