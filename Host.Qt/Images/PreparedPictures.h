#pragma once

namespace Host
{

struct PictureRequest;

// Rendering a drawing takes long. Those that somebody may show soon are rendered one by one, in frames before.
void PreparePicture(const PictureRequest& request);
void LoadPreparedPicture(); // one of them, once a frame

}
