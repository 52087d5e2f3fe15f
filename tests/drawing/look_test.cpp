/*
 * Fills blank labels with sample text, draws the client's screens and the separately built parts
 * onto sheets, and reports what the checks find as test failures. The first test shows the panes
 * already in the scene one at a time; the second gathers parts from the layout files and builds
 * them page by page. Both end in look(), which draws the whole root with the canvas made in SetUp.
 * Work on the scene runs inside phone.does, and phone.waits lets time pass between the steps.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <pugixml.hpp>

#include "client/text/Localisation.h"
#include "client/ui/HUDBox.h"
#include "client/ui/Menu.h"
#include "engine/drawing/canvas.h"
#include "engine/storage/folders.h"
#include "tests/support/LayoutCheck.h"
#include "tests/support/Phone.h"
#include "tests/support/Sheet.h"

// What the game writes on a label at run time, by the label's name, so that the place for it is tried.
static std::string sampleFor(const std::string& label) {
    // The order counts: the first key found anywhere in the name wins. A label named txtCoinAmount
    // holds both Amount and Coin and gets 1,250,000, because Amount stands earlier.
    static const std::pair<const char*, const char*> samples[]{
        {"Num", "12"},
        {"Name", "Thida Aung"},
        {"Time", "05:32"},
        {"Date", "12 March 2026"},
        {"Count", "12"},
        {"Level", "12"},
        {"Rank", "12"},
        {"Ping", "48"},
        {"Amount", "1,250,000"},
        {"Money", "850,000"},
        {"Coin", "850,000"},
        {"Gem", "1,250"},
        {"Bet", "50,000"},
        {"Price", "1,500 Ks"},
        {"Value", "50,000"},
        {"Description", "What happens here, told in a line or two."},
        {"Message", "Shall we play another round?"}};
    for (auto& [part, text] : samples)
        if (label.find(part) != label.npos) return text;
    // Without a key the name itself serves, so txtTitle shows Title. A name that does not start
    // with txt gives nothing, and its label stays blank.
    return label.starts_with("txt") ? label.substr(3) : "";
}

static void open(SceneObject& pane) {
    auto& group = pane.need<CanvasGroup>();
    group.alpha = 1;
    group.interactable = group.blocksInput = true;
}

// Text that is already there is kept. A blank label directly under a TextField stays blank too, so
// the field is shown as a player finds it before typing.
static void fillLabels(SceneObject& o) {
    for (auto* label : o.below<Label>())
        if (label->text.empty() && !label->object().parent()->get<TextField>())
            label->text = sampleFor(label->object().name);
}

// The layouts that are built at run time only: rows of lists, seats, what flies over the table.
static std::vector<std::string> partsBuiltLater() {
    std::vector<std::string> names;
    for (auto& entry : std::filesystem::recursive_directory_iterator(layoutFolder())) {
        pugi::xml_document file;
        if (entry.path().extension() != ".xml" || !file.load_file(entry.path().c_str())) continue;
        const auto top = file.document_element();
        // Only a scene attribute that is present and empty marks such a layout; one that is
        // missing or has a value is passed over. Without a name attribute the tag is the name.
        const auto add = [&](pugi::xml_node node) {
            if (node.attribute("scene") && !*node.attribute("scene").value())
                names.push_back(node.attribute("name").as_string(node.name()));
        };
        // A file holds either one layout as its root or several under a layouts root, which is
        // itself no layout.
        if (std::string_view(top.name()) != "layouts") add(top);
        for (auto node : top.children()) add(node);
    }
    // The directory iterator promises no order, so sorting keeps the pages alike from run to run.
    std::sort(names.begin(), names.end());
    return names;
}

// Every screen and box of the game, one after the other, in both languages: on sheets to look at, and free of what a
// person would stumble over.
class Look : public testing::TestWithParam<ELanguage> {
protected:
    void SetUp() override {
        phone.does([this] {
            canvas = std::make_unique<Canvas>(360, 640);
            build(*client().scene()->child(0), "Felt");
            if (auto* texts = Localisation::instance()) texts->ChangeLanguage(GetParam());
        });
    }
    void TearDown() override {
        // Released inside phone.does, where it was made, instead of being left to the fixture's
        // destructor.
        phone.does([this] { canvas.reset(); });
    }

    void look(Sheet& sheet, SceneObject& pane) {
        fillLabels(pane);
        for (auto& problem : stumbles(pane, canvas.get())) ADD_FAILURE() << problem;
        canvas->draw(client().root);
        sheet.add(pane.name, *canvas->surface());
    }

    Phone phone;
    std::unique_ptr<Canvas> canvas;
    // Keeps the sheet names of the two languages apart, as in screens and screens-my.
    const std::string language = GetParam() == ELanguage::English ? "" : "-my";
};

TEST_P(Look, OfScreensAndBoxes) {
    Sheet sheet("screens" + language, 360, 640);
    const auto panes = phone.does([] {
        std::vector<Ref<SceneObject>> all;
        for (auto* menu : client().root.below<Menu>(false)) all.push_back(&menu->object());
        for (auto* box : client().root.below<HUDBox>(false)) all.push_back(&box->object());
        return all;
    });
    for (auto& pane : panes) {
        phone.does([&] {
            // This hides the current pane as well, so open() has to come after it.
            for (auto& other : panes)
                if (other) setAlpha(*other, 0);
            open(*pane);
            pane->setActive(true);
            pane->setChildrenActive(true);
            for (auto* part : pane->below<ItemAnimator>(false)) part->ShowAnimationsInstant();
        });
        phone.waits(0.05);
        // The frames in between may have changed the pane's alpha or removed it, so it is tested
        // and opened again before the picture.
        phone.does([&] {
            if (!pane) return;
            open(*pane);
            look(sheet, *pane);
            // The whole root is drawn for each picture, so a finished pane must not leave its
            // children in the next one.
            pane->setChildrenActive(false);
        });
    }
    phone.does([] {
        for (auto& problem : layoutProblems()) ADD_FAILURE() << problem;
    });
}

TEST_P(Look, OfPartsBuiltLater) {
    Sheet sheet("parts" + language, 360, 640);
    const auto names = partsBuiltLater();
    // The inner loop moves i on, and each round here is one page. As used starts at 0, a page
    // takes at least one part and the loop comes to its end.
    for (std::size_t i = 0; i < names.size();) {
        phone.does([&] {
            auto& page = buildText(client().root, "<Area name='page'><Felt/><List name='list' rect='fill 20'/></Area>");
            auto& list = *page.find("list");
            // The room is tested before a part is added, so the last one may go beyond 1700: parts
            // of 900 count 916 each, and two of them bring used to 1832.
            for (float used = 0; i < names.size() && used < 1700; ++i) {
                auto& part = build(list, names[i]);
                if (part.rect.anchorMin.y != part.rect.anchorMax.y) {  // it would fill the page
                    part.rect.anchorMin.y = part.rect.anchorMax.y = part.rect.pivot.y = 1;
                    part.rect.size.y = 900;
                }
                // Low parts count as 100, which bounds their number on a page: at 116 each,
                // fifteen fit before used passes 1700.
                const auto height = std::max(part.rect.size.y, 100.f);
                used += height + 16;
            }
            client().frame(0.05);
            look(sheet, page);
            // Removed before the next page is built, or both would be in the next picture.
            page.destroy();
        });
        phone.waits(0.05);
    }
    phone.does([] {
        for (auto& problem : layoutProblems()) ADD_FAILURE() << problem;
    });
}

INSTANTIATE_TEST_SUITE_P(Languages, Look, testing::Values(ELanguage::English, ELanguage::Myanmar),
                         [](auto& info) { return nameOf(info.param); });
