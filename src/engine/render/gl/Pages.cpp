#include "engine/render/gl/Pages.h"

#include <algorithm>
#include <vector>

#include <epoxy/gl.h>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

/// The width of the margin around each picture, in pixels. The margin repeats the edge pixels of the picture, so that
/// neighbouring pictures do not mix when they are scaled.
constexpr int Margin = 1;
constexpr int UsualPages = 4, MaxPages = 64;

/// A row of pictures on a page. The next picture is added at x = `end`.
struct Row {
    int y, height, end;
};
struct Page {
    std::vector<Row> rows;
    int pictures = 0;
};

std::vector<Page> pages;
GLuint texture = 0;

/// Reserves room on a page and sets `place` to its lower left corner. Returns false if there is not enough room.
bool FindRoom(Page& page, Int2 size, Int2& place) {
    for (Row& row : page.rows) {
        // Skips rows in which the picture would waste more than about a quarter of the height.
        if (row.height < size.y || row.height * 3 > size.y * 4 + 12 || row.end + size.x > Pages::Size) continue;
        place = Int2(row.end, row.y);
        row.end += size.x;
        return true;
    }
    const int top = page.rows.empty() ? 0 : page.rows.back().y + page.rows.back().height;
    if (top + size.y > Pages::Size) return false;
    page.rows.push_back({top, size.y, size.x});
    place = Int2(0, top);
    return true;
}

/// Adds pages. This creates a larger texture and copies the old pages, which takes long. The first call creates only
/// one page, so that the game starts quickly. The second call raises the number to UsualPages, and each later call
/// doubles it.
void AddPages() {
    const int before = static_cast<int>(pages.size()), count = before == 0 ? 1 : std::max(UsualPages, before * 2);
    GLuint larger = 0;
    glGenTextures(1, &larger);
    glBindTexture(GL_TEXTURE_2D_ARRAY, larger);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, Pages::Size, Pages::Size, count);
    for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, wrap, GL_CLAMP_TO_EDGE);
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D_ARRAY, filter, GL_LINEAR);
    if (texture) {
        GLint drawn = 0;
        glGetIntegerv(GL_READ_FRAMEBUFFER_BINDING, &drawn);
        GLuint reader = 0;
        glGenFramebuffers(1, &reader);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
        for (int page = 0; page < before; ++page) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, texture, 0, page);
            glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, page, 0, 0, Pages::Size, Pages::Size);
        }
        glBindFramebuffer(GL_READ_FRAMEBUFFER, static_cast<GLuint>(drawn));
        glDeleteFramebuffers(1, &reader);
        glDeleteTextures(1, &texture);
    }
    texture = larger;
    pages.resize(static_cast<std::size_t>(count));
}

/// Returns the picture with a margin that repeats its edges. Colors are multiplied by their opacity, as the shaders
/// expect.
Picture Prepare(const Picture& picture) {
    const Int2 size = picture.GetSize();
    Picture prepared(size + 2 * Margin);
    auto multiply = [](int color, int opacity) { return static_cast<std::uint8_t>((color * opacity + 127) / 255); };
    for (int y = 0; y < prepared.GetSize().y; ++y) {
        const Picture::Pixel* from = &picture.At(0, std::clamp(y - Margin, 0, size.y - 1));
        Picture::Pixel* to = &prepared.At(Margin, y);
        for (int x = 0; x < size.x; ++x) {
            const Picture::Pixel pixel = from[x];
            to[x] = {multiply(pixel.r, pixel.a), multiply(pixel.g, pixel.a), multiply(pixel.b, pixel.a), pixel.a};
        }
        for (int x = 1; x <= Margin; ++x) {
            to[-x] = to[0];
            to[size.x - 1 + x] = to[size.x - 1];
        }
    }
    return prepared;
}

/// Scales a picture down, so that its width and height are at most `largest` pixels.
Picture Shrink(const Picture& picture, int largest) {
    const Int2 from = picture.GetSize();
    const int step = (std::max(from.x, from.y) + largest - 1) / largest;
    Picture smaller(Int2(std::max(1, from.x / step), std::max(1, from.y / step)));
    for (int y = 0; y < smaller.GetSize().y; ++y)
        for (int x = 0; x < smaller.GetSize().x; ++x) {
            int sum[4] = {}, count = 0;
            for (int v = y * step; v < std::min((y + 1) * step, from.y); ++v)
                for (int u = x * step; u < std::min((x + 1) * step, from.x); ++u, ++count) {
                    const Picture::Pixel& pixel = picture.At(u, v);
                    sum[0] += pixel.r, sum[1] += pixel.g, sum[2] += pixel.b, sum[3] += pixel.a;
                }
            auto mean = [&](int i) { return static_cast<std::uint8_t>(sum[i] / count); };
            smaller.At(x, y) = {mean(0), mean(1), mean(2), mean(3)};
        }
    return smaller;
}

} // namespace

Rect Pages::Add(const Picture& picture) {
    if (picture.IsEmpty()) return GetWhite();
    constexpr int largest = Size - 2 * Margin;
    if (std::max(picture.GetSize().x, picture.GetSize().y) > largest) return Add(Shrink(picture, largest));

    const Picture prepared = Prepare(picture);
    const Int2 size = prepared.GetSize();
    Int2 place(0);
    std::size_t page = 0;
    while (page < pages.size() && !FindRoom(pages[page], size, place)) ++page;
    if (page == pages.size()) {
        if (page >= MaxPages) {
            Log::Error("the pictures in use do not fit into the memory for textures");
            return GetWhite();
        }
        AddPages();
        FindRoom(pages[page], size, place);
    }
    ++pages[page].pictures;
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, place.x, place.y, static_cast<GLint>(page), size.x, size.y, 1, GL_RGBA,
                    GL_UNSIGNED_BYTE, prepared.GetData());
    const Vec2 corner = Vec2(place + Margin) / static_cast<float>(Size);
    const Vec2 extent = Vec2(picture.GetSize()) / static_cast<float>(Size);
    return {static_cast<float>(page) + corner.x, corner.y, extent.x, extent.y};
}

void Pages::Remove(const Rect& place) {
    const auto number = static_cast<std::size_t>(place.x);
    if (number >= pages.size()) return;
    Page& page = pages[number];
    ZORVAN_ASSERT(page.pictures > 0); // each picture is removed only once
    if (--page.pictures == 0) page.rows.clear();
}

void Pages::Bind(int unit) {
    if (pages.empty()) AddPages();
    glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + unit));
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
}

} // namespace Zorvan
