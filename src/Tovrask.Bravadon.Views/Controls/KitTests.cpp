#include "Host.Qt/Testing/TestStage.h"
#include "Tovrask.Bravadon.Views/Cameras/AspectRatioComponents.h"
#include "Tovrask.Bravadon.Views/Texts/TextStyleComponent.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

TEST(TextStyle, CopiesWhatItIsToldAndKeepsTheSize)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject {
            TextComponent { color: "red"; font.pixelSize: 60; alignment: Qt.AlignRight; TextBaseStyleComponent { id: red } }
            TextComponent { color: "blue"; TextBaseStyleComponent {} }
            TextComponent { font.pixelSize: 20; TextStyleComponent { baseStyleObject: red } }
            TextComponent { TextStyleComponent { baseStyleObject: red; useFontColor: false } }
        })");
    const auto texts = view.FindAll<Host::TextComponent>();
    EXPECT_EQ(texts[2]->Color(), Qt::red);
    EXPECT_EQ(texts[2]->property("font").value<QFont>().pixelSize(), 20);
    EXPECT_EQ(texts[3]->Color(), Qt::white);
    EXPECT_EQ(texts[3]->Alignment(), Qt::AlignRight);

    texts[2]->Find<TextStyleComponent>()->SetBaseStyleObject(texts[1]->Find<TextBaseStyleComponent>());
    EXPECT_EQ(texts[2]->Color(), Qt::blue);
}

TEST(AspectRatio, ScalesByTheShapeOfTheScreenOrOfItsSafeArea)
{
    Host::Testing::TestStage test;
    auto& view = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Views
        SceneObject {
            AspectRatioScaleComponent { aspectRatioReference: Qt.size(18, 16); scaleRatio: 0.5 }
            DynamicAspectRatioFitterComponent { aspectRatioCurve: [0.5625, 1, 0.75, 0.8] }
        })");
    EXPECT_NEAR(view.Find<AspectRatioScaleComponent>()->scale(), 0.75, 1e-5);

    auto& fitter = *view.Find<DynamicAspectRatioFitterComponent>();
    EXPECT_NEAR(fitter.scale(), 1, 1e-5);
    test.stage.SetCutouts({0, 320, 0, 0});
    fitter.setWidth(100);
    EXPECT_NEAR(fitter.scale(), 0.8, 1e-5);
}

}
