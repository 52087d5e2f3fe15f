/*
 * Keeps downloaded pictures and other data as files in the app's data folder, named by a number
 * made from their address. Since two addresses can share a number, a picture's file carries its
 * address at the end, and GetLocalURL picks a second name when the first is taken. Pictures are
 * encoded and written in the background, so a map of the names given out in this run speaks for
 * files that are not finished yet. The last part collects statistics as lines of text until they
 * are synced.
 */
#include "client/core/OV_CacheManager.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <unordered_map>

#include "client/core/OV_Config.h"
#include "client/core/OV_Profile.h"
#include "client/core/UrlShortener.h"
#include "engine/drawing/image.h"
#include "engine/storage/files.h"
#include "engine/web/web.h"

namespace fs = std::filesystem;

// In bytes: a file of 1000 counts as broken, one of 1001 is kept.
static constexpr std::uintmax_t smallestPicture = 1001;
// 6 days and 6 hours, counted from the last write.
static constexpr std::chrono::hours longestLife{150};

// What a PNG file ends with. The picture's address follows it, where decoders do not look.
static constexpr std::string_view pictureEnd("\0\0\0\0IEND\xAE\x42\x60\x82", 12);

std::string OV_CacheManager::GetApplicationPath() { return client().dataFolder; }

static std::string fileOf(const std::string& url, const std::string& extension) {
    return OV_CacheManager::GetApplicationPath() + "/" + std::to_string(UrlShortener::Decode(url)) + extension;
}
bool OV_CacheManager::IsFileExist(const std::string& filePath) { return fs::exists(filePath); }

// Reads just the tail of the file: for an address of 30 characters the last 42 bytes, 12 for the
// end of the PNG and 30 for the address. A file that ends right after the PNG, with no address, is
// accepted too. If the file is missing or shorter than the tail, the buffer stays all zeros and
// the answer is no.
static bool belongsTo(const std::string& path, const std::string& url) {
    std::string end(pictureEnd.size() + url.size(), '\0');
    std::ifstream file(path, std::ios::binary);
    file.seekg(-static_cast<std::streamoff>(end.size()), std::ios::end);
    file.read(end.data(), static_cast<std::streamsize>(end.size()));
    return end == std::string(pictureEnd) + url || end.ends_with(pictureEnd);
}

// The addresses of the files that this client has written, or is writing.
static thread_local std::unordered_map<std::string, std::string> written;

// Addresses that end alike often have the same number. Who comes second gets a longer file name.
std::string OV_CacheManager::GetLocalURL(const std::string& url) {
    const std::string path = fileOf(url, ".png");
    const auto known = written.find(path);
    std::error_code missing;
    const auto size = fs::file_size(path, missing);
    // The map goes first, because a file still being written may be absent or incomplete on disk.
    // Only for an unknown name does the disk decide: the name is free if the file is missing, too
    // small or already this address's. Say A and B both give 77: once A is stored under 77.png, B
    // gets 77- followed by its hash.
    const bool free =
        known != written.end() ? known->second == url : missing || size < smallestPicture || belongsTo(path, url);
    return free ? path : fileOf(url, "-" + std::to_string(std::hash<std::string>{}(url)) + ".png");
}

// Tells whether a picture is there, whole, young enough and really from this address. A file that
// is too small is deleted on the way, which clears the place for a new download. One that is too
// old stays on disk and is only reported as absent.
bool OV_CacheManager::HasCachedImage(const std::string& url) {
    const std::string path = GetLocalURL(url);
    // With an error code, file_size reports a missing file instead of throwing.
    std::error_code missing;
    const auto size = fs::file_size(path, missing);
    if (missing) return false;
    if (size < smallestPicture) {
        fs::remove(path, missing);
        return false;
    }
    // File times run on a clock of their own, whose zero point may differ, so they are converted
    // before they are compared with utc().
    const auto written = std::chrono::file_clock::to_sys(fs::last_write_time(path, missing));
    return client().utc() - written <= longestLife && belongsTo(path, url);
}

// Takes a function instead of the bytes, so that costly work such as encoding a PNG also happens
// in the background. Without a data folder nothing is saved.
static void write(std::string path, std::function<std::string()> content) {
    if (client().dataFolder.empty()) return;
    OV_Config::Log("Saving to file : " + path);
    startInBackground([path = std::move(path), content = std::move(content)] { writeFile(path, content()); }, nullptr);
}

void OV_CacheManager::AddImageToCache(const std::string& url, std::shared_ptr<const Image> picture) {
    const std::string path = GetLocalURL(url);
    // Noted before the write starts, so that a second address with the same number already sees
    // the name as taken.
    written[path] = url;
    // The address goes right behind the PNG data, where belongsTo looks for it. The captured
    // pointer keeps the picture alive until it is encoded.
    write(path, [url, picture = std::move(picture)] { return picture->png() + url; });
}

static std::string load(const std::string& path) {
    if (!fs::exists(path)) OV_Config::Log("Requested file not existed : " + path);
    return readFile(path);
}

// Gives null when the file is empty or belongs to another address. Age is not looked at here;
// HasCachedImage does that.
std::shared_ptr<const Image> OV_CacheManager::GetImageFromCache(const std::string& url) {
    const std::string path = GetLocalURL(url);
    OV_Config::Log("Getting image from cache : " + path);
    const std::string file = load(path);
    return file.empty() || !belongsTo(path, url) ? nullptr : Image::decode(file);
}

bool OV_CacheManager::DestroyCachedImage(const std::string& url) {
    if (HasCachedImage(url)) fs::remove(GetLocalURL(url));
    return false;
}

static void removeFiles(const std::function<bool(const fs::path&)>& which) {
    // The names become free again along with the files; a leftover entry would go on claiming a
    // name for its old address.
    written.clear();
    std::error_code missing;
    for (auto& entry : fs::directory_iterator(client().dataFolder, missing))
        if (entry.is_regular_file() && which(entry.path())) fs::remove(entry.path(), missing);
}
bool OV_CacheManager::ClearCachedImages() {
    removeFiles([](auto& path) { return path.extension() == ".png"; });
    return false;
}
void OV_CacheManager::ClearAllCaches() {
    // Takes every regular file directly in the data folder, whoever wrote it, so statistics and
    // screenshots go as well. Subfolders stay.
    removeFiles([](auto&) { return true; });
}

// Scales by mixing the four source pixels around each target position, first along the row, then
// between the two rows. From width 2 to 4, target column 1 lies at 0.5, so values of 100 and 200
// give 150.
std::shared_ptr<const Image> OV_CacheManager::ScaleTexture(const Image& source, int targetWidth, int targetHeight) {
    const auto& from = source.pixels();
    const auto channel = [&](int x, int y, int shift) {
        // The right and lower neighbours may lie outside the picture, so the last column and row
        // are repeated. In the example, column 3 lies at 1.5 and would need column 2; it gets
        // column 1 twice.
        const int column = std::min(x, source.width() - 1), row = std::min(y, source.height() - 1);
        return static_cast<float>(from[row * source.width() + column] >> shift & 0xFF);
    };
    std::vector<std::uint32_t> pixels;
    pixels.reserve(static_cast<std::size_t>(targetWidth * targetHeight));
    for (int y = 0; y < targetHeight; ++y)
        for (int x = 0; x < targetWidth; ++x) {
            const float u = static_cast<float>(x * source.width()) / static_cast<float>(targetWidth),
                        v = static_cast<float>(y * source.height()) / static_cast<float>(targetHeight);
            const int left = static_cast<int>(u), top = static_cast<int>(v);
            std::uint32_t pixel = 0;
            // Each of the four bytes is mixed by itself, so their order does not matter. A mix of
            // values from 0 to 255 stays in that range and cannot spill into the next byte.
            for (int shift = 0; shift < 32; shift += 8) {
                const float upper = std::lerp(channel(left, top, shift), channel(left + 1, top, shift), u - left);
                const float lower =
                    std::lerp(channel(left, top + 1, shift), channel(left + 1, top + 1, shift), u - left);
                pixel |= static_cast<std::uint32_t>(std::lround(std::lerp(upper, lower, v - top))) << shift;
            }
            pixels.push_back(pixel);
        }
    return std::make_shared<Image>(targetWidth, targetHeight, std::move(pixels));
}

bool OV_CacheManager::HasDataExist(const std::string& url) { return IsFileExist(fileOf(url, ".data")); }
// Writes at once, so the data can be loaded as soon as this returns. The overload with an
// extension writes in the background, and HasDataExist and LoadDataFromFile find its file only if
// the extension is ".data".
void OV_CacheManager::SaveDataToFile(const std::string& url, const std::string& data) {
    writeFile(fileOf(url, ".data"), data);
}
void OV_CacheManager::SaveDataToFile(const std::string& url, const std::string& extension, std::string bytes) {
    write(fileOf(url, extension), [bytes = std::move(bytes)] { return bytes; });
}
std::string OV_CacheManager::LoadDataFromFile(const std::string& url) { return load(fileOf(url, ".data")); }

// ---- statistics

void OV_CacheManager::CacheEngagementTracking() {
    OV_Config::Log("Caching data to file : " + fileName());
    // Appends, so earlier records stay; each one ends with a comma and a line break.
    std::ofstream(fileName(), std::ios::app) << strCachedCollection << ",\n";
}
// Replaces what was stored before, unlike the engagement records, which pile up.
void OV_CacheManager::CacheInstallTracking() { OV_Profile::InstallCaches = strCachedCollection; }
// Leaves an empty file behind, so IsFileExist still says yes afterwards.
void OV_CacheManager::ClearData() { writeFile(fileName(), ""); }

void OV_CacheManager::CallBackCheckInternet(const WebRequest& request) {
    // Any other status leaves the collected records in the file.
    if (request.responseCode != 200) return client().log(request.error);
    if (!IsFileExist(fileName())) return client().log("File doesn't exist for syncing the data.");
    client().log("Trying to read the file : " + fileName());
    std::ifstream file(fileName());
    for (std::string line; std::getline(file, line);)
        if (line.size() < 2) client().log("Cache parsing error");
    ClearData();
}
void OV_CacheManager::CallBackInstallSync(const WebRequest& request) {
    // Counts once: after the first success, later replies change nothing. A failed one keeps
    // InstallCaches for another try.
    if (request.responseCode != 200 || OV_Profile::Installed) return;
    OV_Config::Log("Install synced");
    OV_Profile::Installed = true;
    OV_Profile::InstallCaches = "";
}
