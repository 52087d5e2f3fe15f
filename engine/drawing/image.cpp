/*
 * Turns the bytes of a PNG, JPEG or GIF file into an Image, and an Image into a PNG file. Decoding
 * first looks for a living image of the same fingerprint. Otherwise it reads the size that the
 * file claims, unpacks it only if that is acceptable, shrinks what is too large and copies the
 * pixels out. The images in use are shared through a map that does not keep them alive.
 */
#include "engine/drawing/image.h"

#include <SDL_image.h>

#include <algorithm>
#include <map>
#include <mutex>
#include <utility>

#include "engine/drawing/surface.h"
#include "engine/storage/cipher.h"

using Bytes = std::string_view;

// Reads 0 beyond the end, so the functions below can look ahead in a file that was cut off.
static unsigned byteAt(Bytes file, std::size_t i) { return i < file.size() ? static_cast<unsigned char>(file[i]) : 0; }
static int bigEndian(Bytes file, std::size_t i) { return static_cast<int>(byteAt(file, i) << 8 | byteAt(file, i + 1)); }
static int littleEndian(Bytes file, std::size_t i) {
    return static_cast<int>(byteAt(file, i) | byteAt(file, i + 1) << 8);
}

// The size that a JPEG file claims, from its frame header.
static std::pair<int, int> jpegSize(Bytes file) {
    // Begins after the two bytes that open the file and goes from segment to segment. The last
    // byte read for a size is i + 8.
    for (std::size_t i = 2; i + 9 < file.size() && byteAt(file, i) == 0xFF;) {
        const unsigned marker = byteAt(file, i + 1);
        // C4, C8 and CC lie in the same range but are no frame headers.
        const bool frame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (frame) return {bigEndian(file, i + 7), bigEndian(file, i + 5)};
        // FF may be repeated as padding. Otherwise the length, which includes its own two bytes,
        // leads to the next segment; even a length of 0 moves on by 2, so the loop ends.
        i += marker == 0xFF ? 1 : 2 + static_cast<std::size_t>(bigEndian(file, i + 2));
    }
    return {};
}

// Bytes of a colour table: three for each of 2, 4, ... 256 colours. The low bits 7 give 6 << 7 =
// 768; without the top bit there is no table.
static std::size_t coloursOf(unsigned flags) { return flags & 0x80 ? std::size_t{6} << (flags & 7) : 0; }

// Whether each frame of a GIF file lies inside its screen, whose size was looked at: the decoder makes room for both.
static bool framesFit(Bytes file, std::pair<int, int> screen) {
    const auto number = [&](std::size_t at) { return littleEndian(file, at); };
    // The header takes 13 bytes, and the table for the whole file may follow.
    std::size_t i = 13 + coloursOf(byteAt(file, 10));
    while (i < file.size() && file[i] != ';') {
        if (file[i] == ',') {
            // Left plus width, and top plus height: a frame at 60 that is 50 wide doesn't fit a
            // screen of 100.
            if (number(i + 1) + number(i + 5) > screen.first || number(i + 3) + number(i + 7) > screen.second)
                return false;
            // Ten bytes of description, the frame's own colours and one byte before the data. The
            // data of frames and extensions alike are blocks that begin with their length, and a
            // length of 0 ends them.
            i += 11 + coloursOf(byteAt(file, i + 9));
        } else if (file[i] == '!') {
            i += 2;
        } else {
            return false;
        }
        while (byteAt(file, i)) i += 1 + byteAt(file, i);
        ++i;
    }
    return true;
}

// A tiny file can claim a picture that fills the whole memory: its size is read before anything is unpacked.
static bool sensible(std::pair<int, int> size) {
    // At four bytes a pixel this allows 64 MB. A size of 0, which jpegSize gives when it finds
    // none, is refused.
    constexpr int most = 4096;
    return size.first > 0 && size.second > 0 && size.first <= most && size.second <= most;
}

static Surface unpack(Bytes file) {
    auto* from = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    SDL_Surface* picture = nullptr;
    // The sizes in a PNG have four bytes, of which the upper two must be 0, as only the lower two
    // are compared below.
    if (file.starts_with("\x89PNG") && bigEndian(file, 16) == 0 && bigEndian(file, 20) == 0) {
        if (sensible({bigEndian(file, 18), bigEndian(file, 22)})) picture = IMG_LoadPNG_RW(from);
    } else if (file.starts_with("\xFF\xD8")) {
        if (sensible(jpegSize(file))) picture = IMG_LoadJPG_RW(from);
    } else if (file.starts_with("GIF8")) {
        const std::pair size{littleEndian(file, 6), littleEndian(file, 8)};
        if (sensible(size) && framesFit(file, size)) picture = IMG_LoadGIF_RW(from);
    }
    // The loaders leave the stream open, so it is closed here whether or not one ran.
    SDL_RWclose(from);
    return adopt(picture);
}

Image::Image(int width, int height, std::vector<std::uint32_t> pixels)
    : width_(width), height_(height), pixels_(std::move(pixels)) {
    // Holds exactly one value for each pixel from here on: missing ones become 0, surplus ones are
    // cut off.
    pixels_.resize(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_));
}

static std::shared_ptr<const Image> decoded(Bytes file) {
    // The size in a PNG ends at byte 24, so nothing shorter is worth a look.
    auto picture = file.size() < 24 || file.size() > (16u << 20) ? Surface() : unpack(file);
    if (!picture) return nullptr;
    constexpr int widest = 1080;  // of what can be seen at once
    // 2160 by 1080 becomes 1080 by 540. The shorter side of a very narrow picture would round to
    // 0, hence at least 1.
    if (const int longer = std::max(picture->w, picture->h); longer > widest) {
        auto smaller =
            makeSurface(std::max(1, picture->w * widest / longer), std::max(1, picture->h * widest / longer));
        SDL_SoftStretchLinear(picture.get(), nullptr, smaller.get(), nullptr);
        picture = smaller;
    }
    std::vector<std::uint32_t> pixels;
    pixels.reserve(static_cast<std::size_t>(picture->w) * static_cast<std::size_t>(picture->h));
    // Copied row by row, as the rows of a surface may have padding between them.
    for (int y = 0; y < picture->h; ++y) pixels.insert(pixels.end(), row(*picture, y), row(*picture, y) + picture->w);
    return std::make_shared<const Image>(picture->w, picture->h, std::move(pixels));
}

// A person's picture is seen in many places, and by all clients of a process: there it is the same one.
std::shared_ptr<const Image> Image::decode(Bytes file) {
    static std::mutex lock;
    static std::map<std::string, std::weak_ptr<const Image>> seen;
    const auto key = fingerprint(file);
    {
        std::lock_guard hold(lock);
        // The entry can outlast its image; then lock() gives nothing and the file is decoded
        // again.
        if (const auto known = seen.find(key); known != seen.end())
            if (auto image = known->second.lock()) return image;
    }
    // Done without the lock, so that a large picture doesn't hold up other threads. Two threads
    // may thus decode the same file at once; the later one replaces the entry, and both images
    // stay usable.
    auto image = decoded(file);
    std::lock_guard hold(lock);
    // Keeps the map from growing with pictures that nobody holds any more.
    std::erase_if(seen, [](auto& entry) { return entry.second.expired(); });
    if (image) seen[key] = image;
    return image;
}

std::string Image::png() const {
    // A view of the pixels without a copy; freeing it leaves them alone. SDL wants a pointer that
    // isn't const, though saving only reads.
    const Surface view(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels_.data()), width_, height_,
                                                          32, width_ * 4, SDL_PIXELFORMAT_ARGB8888),
                       SDL_FreeSurface);
    std::string file(pixels_.size() * 5 + 4096, '\0');  // more than a PNG of this size can take
    auto* to = SDL_RWFromMem(file.data(), static_cast<int>(file.size()));
    const bool good = view && IMG_SavePNG_RW(view.get(), to, 0) == 0;
    // The position in the stream is the length written, so it is asked before closing. A failure
    // gives an empty string.
    file.resize(good ? static_cast<std::size_t>(SDL_RWtell(to)) : 0);
    SDL_RWclose(to);
    return file;
}
