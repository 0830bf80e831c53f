#pragma once

#include <vector>

class QQuickWindow;
class QSGNode;

namespace Host
{

struct Sprite;
struct SpriteAtlas;

// Creates or updates the nodes that the drawing thread draws. With OpenGL, all sprites share one geometry. Without it,
// each sprite has its own node.
QSGNode* PaintSprites(QSGNode* old, QQuickWindow& window, const SpriteAtlas& atlas, const std::vector<Sprite>& sprites);

}
