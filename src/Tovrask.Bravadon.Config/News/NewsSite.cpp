#include "Tovrask.Bravadon.Config/News/NewsSite.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(NewsPage, FIELD(id), FIELD(titleKey), FIELD(summaryKey), FIELD(picture), FIELD(color), FIELD(paragraphs),
    FIELD(buttonKey), FIELD(tag), FIELD(slug), FIELD(category), FIELD(display), FIELD(action), FIELD(value))

RECORD(NewsSite, Record,
    FIELD(news),
    FIELD(promos),
    FIELD(otherPages))

}
