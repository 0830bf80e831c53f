#include "Host.Qt/Sprites/SpriteNodes.h"

#include "Host.Qt/Images/PictureNodes.h"
#include "Host.Qt/Images/Pictures.h"
#include "Host.Qt/Sprites/SpriteAtlas.h"
#include "Host.Qt/Sprites/SpriteLayer.h"

#include <QtCore/QCache>
#include <QtQuick/QSGGeometryNode>
#include <QtQuick/QSGMaterial>
#include <QtQuick/QSGRendererInterface>

#include <cmath>

namespace Host
{

namespace
{

constexpr int CornersOfSprite = 4;
constexpr int TwoTriangles[] = {0, 1, 2, 1, 3, 2}; // A sprite is drawn as two triangles between these corners.
constexpr size_t MostSprites = 16000;              // The number of a corner has 16 bits, so it is below 65,536.

class SpriteMaterial : public QSGMaterial
{
public:
    SpriteMaterial() { setFlag(Blending); }

    QSGMaterialType* type() const override
    {
        static QSGMaterialType type;
        return &type;
    }
    QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override;

    int compare(const QSGMaterial* other) const override
    {
        const QSGTexture* theirs = static_cast<const SpriteMaterial*>(other)->texture.get();
        return theirs == texture.get() ? 0 : std::less<>()(texture.get(), theirs) ? -1 : 1;
    }

    Texture texture;
};

class SpriteShader : public QSGMaterialShader
{
public:
    SpriteShader()
    {
        setShaderFileName(VertexStage, ":/shaders/Host.Qt/Sprites/Sprites.vert.qsb");
        setShaderFileName(FragmentStage, ":/shaders/Host.Qt/Sprites/Sprites.frag.qsb");
    }

    bool updateUniformData(RenderState& state, QSGMaterial*, QSGMaterial*) override
    {
        constexpr size_t MatrixSize = 16 * sizeof(float);
        char* values = state.uniformData()->data(); // the matrix and the opacity, as Sprites.vert declares them
        const QMatrix4x4 matrix = state.combinedMatrix();
        const float opacity = state.opacity();
        memcpy(values, matrix.constData(), MatrixSize);
        memcpy(values + MatrixSize, &opacity, sizeof opacity);
        return true; // The data has changed.
    }

    void updateSampledImage(RenderState& state, int, QSGTexture** texture, QSGMaterial* material, QSGMaterial*) override
    {
        *texture = static_cast<SpriteMaterial*>(material)->texture.get();
        (*texture)->commitTextureOperations(state.rhi(), state.resourceUpdateBatch());
    }
};

QSGMaterialShader* SpriteMaterial::createShader(QSGRendererInterface::RenderMode) const { return new SpriteShader; }

struct Corner
{
    float x, y, textureX, textureY;
    uchar red, green, blue, alpha; // already multiplied with the opacity
};

const QSGGeometry::AttributeSet& Attributes()
{
    static const QSGGeometry::Attribute attributes[] = {
        QSGGeometry::Attribute::createWithAttributeType(
            /*pos=*/0, /*tupleSize=*/2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        QSGGeometry::Attribute::createWithAttributeType(
            /*pos=*/1, /*tupleSize=*/2, QSGGeometry::FloatType, QSGGeometry::TexCoordAttribute),
        QSGGeometry::Attribute::createWithAttributeType(
            /*pos=*/2, /*tupleSize=*/4, QSGGeometry::UnsignedByteType, QSGGeometry::ColorAttribute),
    };
    static const QSGGeometry::AttributeSet set = {
        .count = static_cast<int>(std::size(attributes)), .stride = sizeof(Corner), .attributes = attributes};
    return set;
}

struct GeometryNode : QSGGeometryNode
{
    GeometryNode() : geometry(Attributes(), /*vertexCount=*/0)
    {
        geometry.setDrawingMode(QSGGeometry::DrawTriangles);
        setGeometry(&geometry);
        setMaterial(&material);
    }

    QSGGeometry geometry;
    SpriteMaterial material;
};

// A sprite without a height keeps the proportions of its picture.
float HeightOf(const Sprite& sprite, const QRect& frame)
{
    if (sprite.height > 0 || frame.isEmpty())
        return sprite.height;
    return sprite.width * static_cast<float>(frame.height()) / static_cast<float>(frame.width());
}

void WriteCorners(const Sprite& sprite, const SpriteAtlas& atlas, Corner* corner)
{
    const QRect& frame = Base::At(atlas.frames, sprite.frame);
    const float halfWidth = sprite.width / 2;
    const float halfHeight = HeightOf(sprite, frame) / 2;
    const float angle = qDegreesToRadians(sprite.rotation);
    const float cosine = std::cos(angle);
    const float sine = std::sin(angle);
    const auto premultiplied = [&](float color)
    { return static_cast<uchar>(color * sprite.tint.alphaF() * 255 + 0.5f); };

    for (int i = 0; i < CornersOfSprite; ++i)
    {
        const bool isRight = i % 2;
        const bool isLower = i / 2;
        const float x = isRight ? halfWidth : -halfWidth;
        const float y = isLower ? halfHeight : -halfHeight;
        corner[i] = {.x = static_cast<float>(sprite.center.x()) + x * cosine - y * sine,
            .y = static_cast<float>(sprite.center.y()) + x * sine + y * cosine,
            .textureX = static_cast<float>(frame.x() + isRight * frame.width()) / atlas.image.width(),
            .textureY = static_cast<float>(frame.y() + isLower * frame.height()) / atlas.image.height(),
            .red = premultiplied(sprite.tint.redF()),
            .green = premultiplied(sprite.tint.greenF()),
            .blue = premultiplied(sprite.tint.blueF()),
            .alpha = premultiplied(1)};
    }
}

QSGNode* PaintTogether(QSGNode* old, QQuickWindow& window, const SpriteAtlas& atlas, const std::vector<Sprite>& sprites)
{
    auto* node = old ? static_cast<GeometryNode*>(old) : new GeometryNode;
    node->material.texture = TextureOf(window, atlas.image, QQuickWindow::TextureHasAlphaChannel);
    node->material.texture->setFiltering(QSGTexture::Linear);

    // The indices have 16 bits, so the sprites beyond MostSprites cannot be drawn.
    const int count = static_cast<int>(std::min(sprites.size(), MostSprites));
    node->geometry.allocate(count * CornersOfSprite, count * static_cast<int>(std::size(TwoTriangles)));
    auto* corners = static_cast<Corner*>(node->geometry.vertexData());
    quint16* indices = node->geometry.indexDataAsUShort();
    for (int i = 0; i < count; ++i)
    {
        WriteCorners(sprites[i], atlas, corners + CornersOfSprite * i);
        for (const int corner : TwoTriangles)
            *indices++ = static_cast<quint16>(CornersOfSprite * i + corner);
    }
    node->markDirty(QSGNode::DirtyGeometry | QSGNode::DirtyMaterial);
    return node;
}

// Rounds the color, so that few tinted copies are needed.
QImage Tinted(const QImage& image, const QColor& tint)
{
    constexpr int Step = 51; // a fifth of 255
    const auto rounded = [](int part) { return (part + Step / 2) / Step * Step; };
    const QColor color(rounded(tint.red()), rounded(tint.green()), rounded(tint.blue()));
    if (color == Qt::white)
        return image;

    constexpr int MostCopies = 64;
    static QCache<std::pair<qint64, QRgb>, QImage> copies(MostCopies);
    const std::pair key(image.cacheKey(), color.rgb());
    if (const QImage* cached = copies.object(key))
        return *cached;

    const QImage copy = MakeTinted(image, color);
    copies.insert(key, new QImage(copy));
    return copy;
}

struct SpriteNode : QSGTransformNode
{
    explicit SpriteNode(QQuickWindow& window) : picture(*new PictureNode(window)) { appendChildNode(&picture); }

    PictureNode& picture;
};

void Paint(SpriteNode& node, const SpriteAtlas& atlas, const Sprite& sprite)
{
    const QRect& frame = Base::At(atlas.frames, sprite.frame);
    const float height = HeightOf(sprite, frame);
    node.picture.Show(Tinted(atlas.image, sprite.tint), {-sprite.width / 2, -height / 2, sprite.width, height}, frame);
    node.picture.setOpacity(sprite.tint.alphaF());

    QMatrix4x4 matrix;
    matrix.translate(sprite.center.x(), sprite.center.y());
    matrix.rotate(sprite.rotation, 0, 0, 1);
    node.setMatrix(matrix);
}

QSGNode* PaintEach(QSGNode* old, QQuickWindow& window, const SpriteAtlas& atlas, const std::vector<Sprite>& sprites)
{
    QSGNode* layer = old ? old : new QSGTransformNode; // Below a plain QSGNode, Qt loses the position of changed nodes.
    while (layer->childCount() > static_cast<int>(sprites.size()))
        delete layer->lastChild();
    auto* node = static_cast<SpriteNode*>(layer->firstChild());
    for (const Sprite& sprite : sprites)
    {
        const bool isNew = !node;
        if (isNew)
            node = new SpriteNode(window);
        Paint(*node, atlas, sprite);
        if (isNew)
            layer->appendChildNode(node); // only now, because Qt reads the picture when its node is added
        node = static_cast<SpriteNode*>(node->nextSibling());
    }
    return layer;
}

}

QSGNode* PaintSprites(QSGNode* old, QQuickWindow& window, const SpriteAtlas& atlas, const std::vector<Sprite>& sprites)
{
    const bool hasShaders = window.rendererInterface()->graphicsApi() != QSGRendererInterface::Software;
    return hasShaders ? PaintTogether(old, window, atlas, sprites) : PaintEach(old, window, atlas, sprites);
}

}
