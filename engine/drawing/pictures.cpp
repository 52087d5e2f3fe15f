/*
 * Makes a picture from its name at the wanted size. Cards, felts and bowls are known by their
 * names and drawn by their own functions; all other names are looked up in one Album, which reads
 * the drawings and tables at its first use and is not changed afterwards. A composed picture is
 * put together from the parts in the Album, coloured by the attributes of its node.
 */
#include "engine/drawing/pictures.h"

#include <algorithm>
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "engine/drawing/cards.h"
#include "engine/drawing/felt.h"
#include "engine/drawing/fonts.h"
#include "engine/drawing/plates.h"
#include "engine/drawing/vectors.h"
#include "engine/drawing/wheel.h"
#include "engine/scene/describe.h"
#include "engine/storage/folders.h"
#include "engine/storage/unicode.h"

namespace {

// What the files say, read once for all clients.
class Album {
public:
    // A broken or absent table or drawing throws. The album is then not made, and the next call
    // tries again.
    Album() {
        for (auto& entry : std::filesystem::recursive_directory_iterator(assetPath("pictures"))) {
            const auto& file = entry.path();
            if (file.extension() != ".svg") continue;
            const bool part = file.parent_path().filename() == "parts";
            (part ? parts_ : drawings_)[file.stem()] = readShapes(file);
        }
        load(plates_, "pictures/plates.xml");
        load(sets_, "pictures/sets.xml");
        pugi::xml_document signs;
        load(signs, "pictures/signs.xml");
        // Each character of `for` gets an entry of its own with the name of the node; a character
        // listed twice belongs to the later node.
        for (auto node : signs.document_element().children())
            for (const char32_t sign : utf32(node.attribute("for").value())) signs_[sign] = node.name();
        for (auto node : plates_.document_element().children()) plate_[node.name()] = node;
        for (auto node : sets_.document_element().children()) composed_[node.name()] = node;
    }

    // The first group that has the name wins: plates, then drawings, then composed pictures. Only
    // plates use `pixelsPerUnit`. An unknown name gives an empty surface.
    Surface draw(const std::string& name, int width, int height, float pixelsPerUnit) const {
        if (auto found = plate_.find(name); found != plate_.end())
            return drawPlate(found->second, width, height, pixelsPerUnit);
        if (auto found = drawings_.find(name); found != drawings_.end())
            return drawVectors(found->second, {}, width, height);
        if (auto found = composed_.find(name); found != composed_.end()) return compose(found->second, width, height);
        return {};
    }

    bool has(const std::string& name) const {
        return plate_.contains(name) || drawings_.contains(name) || composed_.contains(name);
    }
    // A name that stands in two groups is listed twice.
    std::vector<std::string> names() const {
        std::vector<std::string> all;
        for (auto& [name, node] : plate_) all.push_back(name);
        for (auto& [name, shapes] : drawings_) all.push_back(name);
        for (auto& [name, node] : composed_) all.push_back(name);
        return all;
    }
    // Throws for an unknown part, whereas `sign` answers with an empty string.
    const std::string& part(const std::string& name) const { return parts_.at(name); }
    const std::string& sign(char32_t code) const {
        // Static, because a reference to it is returned.
        static const std::string none;
        const auto found = signs_.find(code);
        return found == signs_.end() ? none : found->second;
    }

private:
    static void load(pugi::xml_document& document, const char* name) {
        if (const auto result = document.load_file(assetPath(name).c_str()); !result)
            throw std::runtime_error(std::string(name) + ": " + result.description());
    }

    static std::string readShapes(const std::filesystem::path& file) {
        pugi::xml_document svg;
        if (!svg.load_file(file.c_str())) throw std::runtime_error("broken drawing " + file.string());
        std::ostringstream shapes;
        // Only what is inside the root element is kept, so the shapes of several parts can be
        // strung together into one drawing.
        for (auto child : svg.document_element().children()) child.print(shapes, "", pugi::format_raw);
        return shapes.str();
    }

    // `of` names the parts, the lowest first; `text` is written over them; all else are the colours in the parts.
    Surface compose(pugi::xml_node node, int width, int height) const {
        std::map<std::string, std::string> colours;
        // All attributes are taken, `of`, `text` and `size` included, so a part can refer to any
        // of them by name.
        for (auto a : node.attributes()) colours[a.name()] = a.value();
        std::string shapes;
        std::istringstream names(node.attribute("of").value());
        // Later parts are drawn over earlier ones; a name without a part throws.
        for (std::string name; names >> name;) shapes += withValues(parts_.at(name), colours);
        auto drawn = drawVectors(shapes, {}, width, height);
        if (auto text = node.attribute("text"); text && drawn) {
            Colour ink;
            parse(colours["ink"], ink);
            writeInto(*drawn, text.value(), {.5f, .5f}, node.attribute("size").as_float(.3f), ink);
        }
        return drawn;
    }

    pugi::xml_document plates_, sets_;
    std::map<std::string, std::string> drawings_, parts_;
    // The nodes are mere handles into `plates_` and `sets_`, which therefore have to live as long
    // as these maps.
    std::map<std::string, pugi::xml_node> plate_, composed_;
    std::map<char32_t, std::string> signs_;
};

// Made at the first call, even if several threads arrive at once, and kept until the program ends;
// so the references handed out below stay valid.
const Album& album() {
    static const Album all;
    return all;
}

}  // namespace

// The special names come first and hide an entry of the same name in the album; they also need no
// files of the album to be read.
Surface drawPicture(const std::string& name, int width, int height, float pixelsPerUnit) {
    if (isCard(name)) return drawCard(name, width, height);
    if (isFelt(name)) return drawFelt(name, width, height);
    if (isBowl(name)) return drawBowl(width, height);
    return album().draw(name, width, height, pixelsPerUnit);
}

// Must ask the same sources as `drawPicture`, or the two would disagree on a name.
bool hasPicture(const std::string& name) { return isCard(name) || isFelt(name) || isBowl(name) || album().has(name); }

const std::string& pictureOfPart(const std::string& name) { return album().part(name); }

const std::string& pictureOfSign(char32_t code) { return album().sign(code); }

// Lists the album only; cards, felts and bowls are not among the names.
std::vector<std::string> pictureNames() { return album().names(); }
