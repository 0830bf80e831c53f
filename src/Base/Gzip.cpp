#include "Base/Gzip.h"

#include "Base/Errors.h"

#include <zlib.h>

namespace Base
{

namespace
{

constexpr int GzipFormat = MAX_WBITS + 16; // + 16 selects the gzip format instead of zlib's own.
constexpr size_t PieceSize = 64 * 1024;

// Calls deflate or inflate until the stream ends or fails, or `output` exceeds `longest`. Returns zlib's last result.
template<class Work>
int RunToEnd(z_stream& stream, std::string_view input, std::string& output, Work work, size_t longest = SIZE_MAX)
{
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(input.data()));
    stream.avail_in = static_cast<uInt>(input.size());
    int result = Z_OK;
    while (result == Z_OK && output.size() <= longest)
    {
        const size_t sizeBefore = output.size();
        output.resize(sizeBefore + PieceSize);
        stream.next_out = reinterpret_cast<Bytef*>(output.data() + sizeBefore);
        stream.avail_out = PieceSize;
        result = work(&stream);
        output.resize(output.size() - stream.avail_out); // Removes the space that was not used.
    }
    return result;
}

}

std::string Gzip(std::string_view content)
{
    if (content.empty())
        return {};

    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipFormat, MAX_MEM_LEVEL, Z_DEFAULT_STRATEGY) != Z_OK)
        throw InvalidOperationException("The text cannot be packed.");

    const Finally end([&] { deflateEnd(&stream); });
    std::string packed;
    // This cannot fail: deflate has allocated its memory already, and each call gets new space for the output.
    RunToEnd(stream, content, packed, [](z_stream* work) { return deflate(work, Z_FINISH); });
    return packed;
}

std::string Gunzip(std::string_view packed, size_t longest)
{
    if (packed.empty())
        return {};

    z_stream stream{};
    if (inflateInit2(&stream, GzipFormat) != Z_OK)
        throw InvalidOperationException("The text cannot be unpacked.");

    const Finally end([&] { inflateEnd(&stream); });
    std::string content;
    const auto unpack = [](z_stream* work) { return inflate(work, Z_NO_FLUSH); };
    const int result = RunToEnd(stream, packed, content, unpack, longest);
    if (content.size() > longest)
        throw FormatException("The packed text is too long.");
    if (result != Z_STREAM_END)
        throw FormatException("The packed text is damaged or not whole.");

    return content;
}

bool IsGzip(std::string_view content) { return content.starts_with("\x1f\x8b"); }

}
