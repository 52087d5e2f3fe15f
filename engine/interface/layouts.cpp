/*
 * Turns layout XML into trees of scene objects. The files are read once into a Store of templates,
 * layouts, layers and colours, and a Builder then fills each object from its element: templates
 * first, then the element's own attributes, its children, and last the links from fields to
 * children. Fields that name something outside their own tree wait in the Builder until
 * `linkOutside`, which has to follow the last `fill`. `build` and `buildText` make one object at
 * once, while `loadScene` spreads a scene over several calls. Most mistakes in a layout are
 * collected as problems and the build goes on, but text that is no XML throws.
 */
#include "engine/interface/layouts.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "engine/interface/widgets.h"
#include "engine/scene/client.h"
#include "engine/scene/describe.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"

using std::string_view;

// Each thread has its own list. Nothing here empties it; that is left to whoever asks for it.
static thread_local std::vector<std::string> problems;
std::vector<std::string>& layoutProblems() { return problems; }

void layoutProblem(const SceneObject& o, const std::string& what) {
    std::string path = o.name;
    // The outermost object is left out of the path, as it has no parent.
    for (auto* p = o.parent(); p && p->parent(); p = p->parent()) path = p->name + "/" + path;
    problems.push_back(path + ": " + what);
}

// ---- the game's layouts, read once for all clients

namespace {

// The node and the views point into the document of the Store, so they hold only as long as it
// does.
struct Template {
    pugi::xml_node node;
    std::vector<string_view> parameters;  // the names that stand behind a $ in it or in what it is like
};

struct Layout {
    pugi::xml_node node;
    std::string scene, layer;
};

// The nodes and views in the maps belong to `all`. The maps compare with `std::less<>` so that a
// `string_view` can be looked up without making a string.
struct Store {
    pugi::xml_document all;  // one for each file would take 32 KB of its own
    std::map<std::string, Template, std::less<>> templates;
    std::map<std::string, Layout, std::less<>> layouts;
    std::map<std::string, std::vector<std::string>, std::less<>> layers;  // by scene, back to front
    std::map<std::string, std::string, std::less<>> palette;
    Store();

private:
    pugi::xml_node read(const std::filesystem::path&);
    void findParameters(pugi::xml_node, std::vector<string_view>&);
    void add(pugi::xml_node);
};

}  // namespace

static std::vector<std::string> words(string_view text) {
    std::istringstream in{std::string(text)};
    std::vector<std::string> list;
    for (std::string w; in >> w;) list.push_back(w);
    return list;
}

pugi::xml_node Store::read(const std::filesystem::path& file) {
    const auto text = readFile(file);
    // Each file is appended to the same document, and its top element is taken to be the last
    // child. A file should therefore have just one top element.
    const auto result = all.append_buffer(text.data(), text.size());
    if (!result) throw std::runtime_error(file.string() + ": " + result.description());
    return all.last_child();
}

// Gathers the names only: "$size|300x80" gives "size", since a name ends at a space, a bar or the
// end of the text. Children are searched as well, because a parameter is often used only further
// down. Names may be listed twice, which does no harm, as the list is only searched.
void Store::findParameters(pugi::xml_node node, std::vector<string_view>& found) {
    for (auto a : node.attributes()) {
        const string_view v = a.value();
        for (auto i = v.find('$'); i != v.npos; i = v.find('$', i + 1))
            found.push_back(v.substr(i + 1, v.find_first_of(" |", i) - i - 1));
    }
    for (auto child : node.children()) findParameters(child, found);
}

// Of two layouts with the same name the one added later replaces the other. `scene` and `layer`
// are removed once they are noted, or `set` would report that nothing takes them.
void Store::add(pugi::xml_node node) {
    const std::string name = node.attribute("name").as_string(node.name());
    layouts[name] = {node, node.attribute("scene").as_string("Menu"), node.attribute("layer").as_string("boxes")};
    node.remove_attribute("scene");
    node.remove_attribute("layer");
}

Store::Store() {
    for (auto t : read(assetPath("templates.xml")).children()) {
        if (t.type() != pugi::node_element) continue;
        if (string_view(t.name()) == "palette") {
            for (auto a : t.attributes()) palette[a.name()] = a.value();
            continue;
        }
        auto& made = templates[t.name()];
        made.node = t;
        findParameters(t, made.parameters);
    }
    // Each template also gets the parameters of those it is like, all the way up. The nodes are
    // searched again rather than the lists copied, so the order of this loop does not matter. The
    // chain has to end at a template without `like`, and an unknown name in it throws.
    for (auto& [name, t] : templates)
        for (auto below = t.node.attribute("like"); below;) {
            const auto& other = templates.at(below.value());
            findParameters(other.node, t.parameters);
            below = other.node.attribute("like");
        }
    for (auto scene : read(assetPath("scenes.xml")).children())
        layers[scene.name()] = words(scene.attribute("layers").value());
    std::vector<std::filesystem::path> files;
    for (auto& entry : std::filesystem::recursive_directory_iterator(layoutFolder()))
        if (entry.path().extension() == ".xml") files.push_back(entry.path());
    // A directory is listed in no fixed order. Sorting settles which file wins when a name occurs
    // twice: the one with the later path.
    std::sort(files.begin(), files.end());
    for (auto& file : files) {
        auto top = read(file);
        if (string_view(top.name()) != "layouts") {
            add(top);
            continue;
        }
        for (auto node : top.children())
            if (node.type() == pugi::node_element) add(node);
    }
}

static const Store& store() {
    // Made at the first use. If reading throws, the static stays unmade and the next call tries
    // again.
    static const Store all;
    return all;
}

// The same three sources that `build` can draw on: a layout, a template or a class.
bool hasLayout(string_view name) {
    return store().layouts.contains(name) || store().templates.contains(name) || Type::find(name);
}

// ---- building

namespace {

// The attributes that stand for the $names of a template.
class Given {
public:
    // Points into the list, so it holds only until the next `add`.
    const std::string* find(string_view name) const {
        for (auto& [key, value] : all_)
            if (key == name) return &value;
        return nullptr;
    }
    // The first value for a name stays. Whoever adds the nearer values first can add the defaults
    // behind them without a check.
    void add(string_view name, std::string value) {
        if (!find(name)) all_.emplace_back(name, std::move(value));
    }
    auto begin() const { return all_.begin(); }
    auto end() const { return all_.end(); }

private:
    // The names are views into the XML, which has to outlive this; the values are strings of its
    // own.
    std::vector<std::pair<string_view, std::string>> all_;
};

class Builder {
public:
    void fill(SceneObject&, pugi::xml_node, const Given& outer);
    void linkOutside(SceneObject& scene);  // fields that name an object elsewhere in it

private:
    void apply(SceneObject&, const Template&, const Given& mine);
    void fillChildren(SceneObject&, pugi::xml_node, const Given&);
    void addComponents(SceneObject&, string_view names);
    void set(SceneObject&, string_view key, const std::string& value);
    void link(SceneObject&, const Given& mine, const Type* named);
    void linkField(Component&, const Type::Field&, const std::string* alias, bool needed);
    static void bind(Component&, const Type::Field&, SceneObject& child);
    SceneObject* nearest(SceneObject& from, string_view name);

    // The component may be gone by the time the link is made, hence a reference that can be
    // checked.
    struct Outside {
        Ref<Component> component;
        const Type::Field* field;
        std::string name;
    };
    std::vector<Outside> outside_;
};

}  // namespace

// "top $size|300x80" gives "top 200x60" if size is 200x60, and "top 300x80" if it is not given.
// Without a default a missing name leaves nothing. As the word ends at a space, no default can
// contain one, and a $ within a default is not replaced.
static std::string filled(string_view text, const Given& given) {  // $name or $name|default, as a word
    std::string out;
    std::size_t i = 0;
    for (auto next = text.find('$'); next != text.npos; next = text.find('$', i)) {
        out += text.substr(i, next - i);
        i = std::min(text.find(' ', next), text.size());
        const auto word = text.substr(next + 1, i - next - 1);
        const auto bar = word.find('|');
        if (auto* value = given.find(word.substr(0, bar)))
            out += *value;
        else if (bar != word.npos)
            out += word.substr(bar + 1);
    }
    return out += text.substr(i);
}

static void four(string_view text, float (&m)[4]) {  // top right bottom left, as many as are given
    // "10 20" gives 10 at the top and bottom and 20 at the right and left. Text without a number
    // leaves `m[0]` as it came, so callers start with zeros.
    const int n = std::sscanf(std::string(text).c_str(), "%f %f %f %f", m, m + 1, m + 2, m + 3);
    if (n < 2) m[1] = m[0];
    if (n < 3) m[2] = m[0];
    if (n < 4) m[3] = m[1];
}

// A length along one direction: a number, or * to fill it, with what it leaves free at both ends.
static void span(const std::string& text, float& least, float& most, float& pivot, float& anchor, float& size) {
    // "300" sets the size alone. "*40" stretches from 0 to 1 with a size of -80, which leaves 40
    // free at each end. The anchor becomes .5 as well, so that the caller no longer treats this
    // direction as tied to the right or top edge.
    if (text[0] != '*') {
        size = std::strtof(text.c_str(), nullptr);
        return;
    }
    size = -2 * std::strtof(text.c_str() + 1, nullptr);
    least = 0;
    most = 1;
    pivot = anchor = .5f;
}

static bool parseRect(string_view text, SceneObject& o) {
    auto part = words(text);
    if (part.empty()) return false;
    Rect r;
    // Margins in the order top, right, bottom, left. "fill 10 20 30 40" gives a size of -60 by
    // -40, and a position of 10, 10: half the difference of opposite margins moves the centre away
    // from the wider one.
    if (part[0] == "fill") {
        float m[4] = {};
        four(text.substr(text.find("fill") + 4), m);
        r = Rect::fill();
        r.size = {-m[1] - m[3], -m[0] - m[2]};
        r.position = {(m[3] - m[1]) / 2, (m[2] - m[0]) / 2};
        o.rect = r;
        return true;
    }
    // Sides are searched for within the first word, so "topleft" names two. A direction without a
    // side is centred at .5.
    const auto has = [&](const char* side) { return part[0].find(side) != std::string::npos; };
    float x = has("left") ? 0 : has("right") ? 1 : .5f, y = has("bottom") ? 0 : has("top") ? 1 : .5f;
    r.anchorMin = r.anchorMax = r.pivot = {x, y};
    if (part.size() > 1) {
        const auto cross = part[1].find('x');
        if (cross == std::string::npos) return false;
        const auto height = part[1].substr(cross + 1);
        span(part[1].substr(0, cross), r.anchorMin.x, r.anchorMax.x, r.pivot.x, x, r.size.x);
        // For "300xfit" the height read is 0, for "300xfit120" it is 120. The width is read as
        // usual in both cases.
        o.fits = height.starts_with("fit");
        if (o.fits)
            r.size.y = std::strtof(height.c_str() + 3, nullptr);
        else
            span(height, r.anchorMin.y, r.anchorMax.y, r.pivot.y, y, r.size.y);
    }
    if (part.size() > 2) {
        // Both numbers stand in one word, parted by the sign of the second. "right 300x80 24+12"
        // is read as 24 and 12, and the 24 then becomes -24: at the right and top edges a positive
        // offset leads inwards. The rect is stored only after this, so a refused text leaves the
        // old one.
        if (std::sscanf(part[2].c_str(), "%f%f", &r.position.x, &r.position.y) != 2) return false;
        if (x == 1) r.position.x = -r.position.x;
        if (y == 1) r.position.y = -r.position.y;
    }
    o.rect = r;
    return true;
}

static bool parseStack(string_view text, Arrangement& a) {  // down 24, right 12, grid 3 24
    const auto part = words(text);
    if (part.empty()) return false;
    a.direction = part[0] == "down"    ? Arrangement::Down
                  : part[0] == "right" ? Arrangement::Right
                  : part[0] == "grid"  ? Arrangement::Grid
                                       : Arrangement::None;
    // Only a grid has a number of columns before the gap: "grid 3 24" is 3 columns with a gap of
    // 24, "down 24" just a gap.
    std::size_t next = 1;
    if (a.direction == Arrangement::Grid && part.size() > 1) a.columns = std::atoi(part[next++].c_str());
    if (part.size() > next) a.gap = std::strtof(part[next].c_str(), nullptr);
    return a.direction != Arrangement::None;
}

void Builder::set(SceneObject& o, string_view key, const std::string& value) {
    bool good = true;
    // These steer the building itself and are read elsewhere; without this line each would be
    // reported as taken by nothing.
    if (key == "with" || key == "repeat" || key == "if" || key == "is" || key == "like") return;
    if (key == "name")
        o.name = value;
    else if (key == "tag")
        o.tag = value;
    else if (key == "active")
        o.setActive(value == "true");
    else if (key == "clips")
        o.clips = value == "true";
    else if (key == "rect")
        good = parseRect(value, o);
    else if (key == "stack")
        good = parseStack(value, o.arrangement);
    else if (key == "rotation")
        good = parse(value, o.rotation);
    else if (key == "scale")
        good = parse(value, o.scale.x) && (o.scale.y = o.scale.x, true);
    else if (key == "pivot")
        good = parse(value, o.rect.pivot);
    else if (key == "padding") {
        float m[4] = {};
        four(value, m);
        auto& a = o.arrangement;
        a.top = m[0], a.right = m[1], a.bottom = m[2], a.left = m[3];
    } else {
        // The first component with a field of this name gets the value, and later ones do not see
        // it. The names handled above never reach a component.
        for (auto& c : o.components())
            if (auto* f = c->type().field(key)) {
                if (!f->set) return;  // a child's other name: linked when all children are there
                // A bad value is reported and the field passed over, so one wrong attribute does
                // not cost the rest of the object.
                try {
                    f->set(*c, f->at, value);
                } catch (const BadValue&) {
                    layoutProblem(o, std::string(key) + " cannot be " + value);
                }
                return;
            }
        layoutProblem(o, "nothing takes " + std::string(key));
    }
    if (!good) layoutProblem(o, std::string(key) + " cannot be " + value);
}

void Builder::addComponents(SceneObject& o, string_view names) {
    for (auto& name : words(names)) {
        auto* type = Type::find(name);
        if (!type || !type->make) {
            layoutProblem(o, "no class " + name);
            continue;
        }
        // A component of a derived class counts too. A class named by several templates, or again
        // by the element, is thus attached only once.
        const auto has = [&](auto& c) { return c->type().is(*type); };
        if (std::none_of(o.components().begin(), o.components().end(), has)) o.attach(type->make(), *type);
    }
}

// Goes down to what the template is like before it does its own part, so that the more special
// template has the last word.
void Builder::apply(SceneObject& o, const Template& t, const Given& mine) {
    const Template* below = nullptr;
    if (auto like = t.node.attribute("like")) {
        below = &store().templates.at(like.value());
        // What the element gives comes first and the template's own attributes follow as defaults.
        // If this template says colour="#ff0000" and the one below uses $colour, red goes there
        // unless the element has given a colour itself.
        Given given = mine;
        for (auto a : t.node.attributes()) given.add(a.name(), filled(a.value(), mine));
        apply(o, *below, given);
    }
    addComponents(o, t.node.attribute("is").value());
    addComponents(o, t.node.attribute("with").value());
    for (auto a : t.node.attributes()) {
        if (below && std::find(below->parameters.begin(), below->parameters.end(), a.name()) != below->parameters.end())
            continue;  // it has already stood for a $name there
        // An empty value sets nothing, so an attribute made of a $name that was not given leaves
        // things as they were.
        if (auto value = filled(a.value(), mine); !value.empty()) set(o, a.name(), value);
    }
    fillChildren(o, t.node, mine);
}

void Builder::fillChildren(SceneObject& o, pugi::xml_node node, const Given& given) {
    for (auto child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        // With if="$closable|false" the child is made only where closable is given as "true". A
        // $name without a value or default leaves an empty text, and so no child.
        if (filled(child.attribute("if").as_string("true"), given) != "true") continue;
        // The copies all get the same name, which suits a list field, as that collects every
        // match. `repeat` is read as it stands, so a $name does not work there.
        for (int i = 0, times = child.attribute("repeat").as_int(1); i < times; ++i)
            fill(o.addChild(child.attribute("name").as_string(child.name())), child, given);
    }
}

void Builder::fill(SceneObject& o, pugi::xml_node node, const Given& outer) {
    const auto& all = store();
    Given mine;
    // The $names on this element are those of the template it stands in, so they are replaced
    // before its own templates see them.
    for (auto a : node.attributes()) mine.add(a.name(), filled(a.value(), outer));

    // Names that some template uses as a $name. They have done their work there and are not set on
    // the object as well; only `name` is.
    std::vector<string_view> taken;
    const auto use = [&](const Template& t) {
        apply(o, t, mine);
        taken.insert(taken.end(), t.parameters.begin(), t.parameters.end());
    };
    auto* type = Type::find(node.name());
    if (auto t = all.templates.find(node.name()); t != all.templates.end() && !type) {
        use(t->second);
    } else if (type) {
        // From the base class to the class itself, so that the template of a derived class
        // overrides those of its bases.
        std::vector<const Type*> line;
        for (auto* t2 = type; t2; t2 = t2->base) line.insert(line.begin(), t2);
        for (auto* t2 : line)
            if (auto k = all.templates.find(t2->name); k != all.templates.end()) use(k->second);
        addComponents(o, node.name());
    } else {
        // The object stays, switched off, and its children are still built, so that their problems
        // are reported too.
        layoutProblem(o, std::string("no class or template ") + node.name());
        o.setActive(false);
    }
    const std::string* like = mine.find("like");
    if (like) {
        if (auto t = all.templates.find(*like); t != all.templates.end())
            use(t->second);
        else
            layoutProblem(o, "no template " + *like);
    }
    addComponents(o, node.attribute("with").value());
    // After the templates, so that what stands on the element wins over what they have set.
    for (auto& [key, value] : mine)
        if (key == "name" || std::find(taken.begin(), taken.end(), key) == taken.end()) set(o, key, value);

    auto* inner =
        type && !like ? nullptr : o.find("content");  // what stands inside a template goes into its child "content"
    // Filled with `outer`, not `mine`: these children are written in the surrounding layout, and
    // their $names are meant for it. The template's own children were filled with `mine` in
    // `apply`.
    fillChildren(inner ? *inner : o, node, outer);
    // Last, because the children that the fields ask for have to be there.
    link(o, mine, type);
}

// The fields that the class named by an element introduces itself all want their child; others may lack it.
void Builder::link(SceneObject& o, const Given& mine, const Type* named) {
    // An attribute with the name of a link field gives the child's name where it differs from the
    // field's. A field from a base class that finds no child is passed over in silence, as only
    // those of `named` itself are needed.
    for (auto& c : o.components())
        for (auto* t = &c->type(); t; t = t->base)
            for (auto& f : t->fields)
                if (f.link) linkField(*c, f, mine.find(f.name), t == named);
}

void Builder::bind(Component& c, const Type::Field& f, SceneObject& child) {
    if (!f.link(c, f.at, child)) return layoutProblem(c.object(), child.name + " is of another class");
    // The child's components hear of it only after the field has accepted the child.
    for (auto& part : child.components()) part->boundTo(c, f.name);
}

void Builder::linkField(Component& c, const Type::Field& f, const std::string* alias, bool needed) {
    auto& o = c.object();
    const std::string name = alias ? *alias : std::string(f.name);
    if (name.empty()) return;  // left free on purpose
    // A list takes each match at any depth, in the order of the layout, but does not look for more
    // inside a match. Finding none is no problem.
    if (f.list) {
        const std::function<void(SceneObject&)> all = [&](SceneObject& p) {
            for (auto& k : p.children()) {
                if (k->name == name) {
                    bind(c, f, *k);
                } else {
                    all(*k);
                }
            }
        };
        all(o);
    } else if (auto* child = nearest(o, name)) {
        bind(c, f, *child);
    } else if (alias) {
        // A name given on purpose but not found below may belong to an object that is built later,
        // so it waits for `linkOutside`.
        outside_.push_back({&c, &f, name});
    } else if (needed) {
        layoutProblem(o, "no child for " + std::string(f.name));
    }
}

// Does not look into a child whose own script has a field of that name.
SceneObject* Builder::nearest(SceneObject& from, string_view name) {
    // Searches level by level, so a near child wins over a deeper one of the same name. The level
    // is always finished, which is how two on the same level are noticed; the later one is then
    // taken.
    std::vector<SceneObject*> level{&from}, next;
    SceneObject* found = nullptr;
    while (!level.empty() && !found) {
        for (auto* o : level)
            for (auto& k : o->children()) {
                if (k->name == name) {
                    if (found) layoutProblem(from, "two children named " + std::string(name));
                    found = k.get();
                }
                // Only keeps the search out of what lies below the child: the child itself has
                // already been compared.
                const auto closed = [&](auto& c) {
                    auto* f = c->type().field(name);
                    return f && f->link;
                };
                if (std::none_of(k->components().begin(), k->components().end(), closed)) next.push_back(k.get());
            }
        level.swap(next);
        next.clear();
    }
    return found;
}

void Builder::linkOutside(SceneObject& scene) {
    // The list is emptied first, so a second call does not link again. Components destroyed in the
    // meantime are skipped.
    for (auto& [component, field, name] : std::exchange(outside_, {})) {
        if (!component) continue;
        auto* other = scene.find(name);
        if (other)
            bind(*component, *field, *other);
        else
            layoutProblem(component->object(), "no object " + name);
    }
}

// Built switched off, so that it wakes whole.
static SceneObject& buildNode(SceneObject& parent, pugi::xml_node node, std::string name) {
    auto& o = parent.addChild(std::move(name));
    o.setActive(false);
    // The nodes of the Store are shared and must not change, so `active` is taken off a copy. Left
    // in, it would switch the object on in the middle of `fill`. The copy also has to live until
    // the links are made, as the Given values hold views into it.
    pugi::xml_document copy;  // "active" of the outermost is for the end
    auto top = copy.append_copy(node);
    const bool on = top.attribute("active").as_bool(true);
    top.remove_attribute("active");
    Builder builder;
    builder.fill(o, top, {});
    // Searched from the root of the client, so a field can name an object anywhere in it, not just
    // below `parent`.
    builder.linkOutside(client().root);
    // Only now, with the children and links in place.
    o.setActive(on);
    return o;
}

SceneObject& buildText(SceneObject& parent, const char* xml) {
    pugi::xml_document document;
    if (!document.load_string(xml)) throw std::runtime_error("a layout that is no XML");
    auto top = document.document_element();
    return buildNode(parent, top, top.attribute("name").as_string(top.name()));
}

SceneObject& build(SceneObject& parent, string_view name) {
    auto layout = store().layouts.find(name);
    if (layout != store().layouts.end()) return buildNode(parent, layout->second.node, std::string(name) + "(Clone)");
    // For a bare class or template, an element with just that name stands in for a layout. The
    // document has to live until `buildNode` has copied it.
    pugi::xml_document document;
    auto node = document.append_child(std::string(name).c_str());
    return buildNode(parent, node, std::string(name) + "(Clone)");
}

// ---- scenes

std::shared_ptr<const SceneLoad> loadScene(std::string name) {
    // What has to last from one call to the next; the function stored in `sceneWork` keeps it
    // alive.
    struct Work {
        std::shared_ptr<SceneLoad> load = std::make_shared<SceneLoad>();
        Ref<SceneObject> scene;
        std::vector<std::pair<std::string, const Layout*>> layouts;
        Builder builder;
        std::size_t next = 0;
    };
    auto work = std::make_shared<Work>();
    const auto layers = store().layers.find(name);
    // Reported as done at once, so whoever waits for it is not left waiting, and the present scene
    // is not touched.
    if (layers == store().layers.end()) {  // an empty one would have no way out
        client().log("There is no scene " + name);
        work->load->done = true;
        return work->load;
    }
    auto& scene = client().prepareScene(name);
    work->scene = &scene;
    // The layers are made in their order from back to front, before any layout. Within a layer the
    // layouts follow in the order of their names, as the map is sorted. The pointers stay good
    // because the Store never changes after it is made.
    for (auto& layer : layers->second) {
        scene.addChild(layer).rect = Rect::fill();
        for (auto& [layoutName, layout] : store().layouts)
            if (layout.scene == name && layout.layer == layer) work->layouts.emplace_back(layoutName, &layout);
    }
    client().sceneWork = [work] {
        // Spreads the work so that no single call builds more than 12. With 30 layouts, three
        // calls bring the progress to 0.4, 0.8 and 1, and the third also finishes the scene.
        constexpr std::size_t eachFrame = 12;
        for (std::size_t n = 0; n < eachFrame && work->next < work->layouts.size(); ++n, ++work->next) {
            auto& [layoutName, layout] = work->layouts[work->next];
            work->builder.fill(work->scene->find(layout->layer)->addChild(layoutName), layout->node, {});
        }
        work->load->progress =
            static_cast<float>(work->next) / static_cast<float>(std::max<std::size_t>(1, work->layouts.size()));
        if (work->next < work->layouts.size()) return true;
        // Only after the last layout, so that a field can name an object from one built later than
        // its own. `done` is set after the scene has been entered, so whoever sees it finds the
        // new scene.
        work->builder.linkOutside(*work->scene);
        client().enterScene(*work->scene);
        work->load->done = true;
        return false;
    };
    return work->load;
}

// ---- texts of layouts to values

bool sameInAnyCase(string_view a, string_view b) {
    // Only A to Z are changed; other characters, accented letters among them, have to match
    // exactly.
    const auto small = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; };
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [&](char x, char y) { return small(x) == small(y); });
}
// Text other than "true" sets false, even where the answer is that it could not be read.
bool parse(string_view s, bool& v) { return v = s == "true", s == "true" || s == "false"; }
template <class N>
static bool parseNumber(string_view s, N& v) {
    // The number has to reach to the end of the text: "12px" is refused, though `v` already holds
    // 12 by then. A leading space or plus sign is refused as well.
    const auto end = s.data() + s.size();
    return std::from_chars(s.data(), end, v).ptr == end;
}
bool parse(string_view s, int& v) { return parseNumber(s, v); }
bool parse(string_view s, std::int64_t& v) { return parseNumber(s, v); }
bool parse(string_view s, float& v) { return parseNumber(s, v); }
bool parse(string_view s, double& v) { return parseNumber(s, v); }
bool parse(string_view s, std::string& v) { return v = s, true; }
bool parse(string_view s, std::vector<std::string>& v) { return v = words(s), true; }
bool parse(string_view s, Vec2& v) { return std::sscanf(std::string(s).c_str(), "%f %f", &v.x, &v.y) == 2; }
// The third number may be missing, and `z` then keeps its value.
bool parse(string_view s, Vec3& v) { return std::sscanf(std::string(s).c_str(), "%f %f %f", &v.x, &v.y, &v.z) >= 2; }

bool parse(string_view s, Colour& c) {
    if (!s.starts_with('#')) {
        auto named = store().palette.find(s);
        // A colour of the palette may itself be the name of another, which is looked up in turn.
        return named != store().palette.end() && parse(named->second, c);
    }
    unsigned n = 0;
    const auto end = s.data() + s.size();
    if (std::from_chars(s.data() + 1, end, n, 16).ptr != end || (s.size() != 7 && s.size() != 9)) return false;
    // Six digits mean fully opaque: "#ff8000" becomes ff8000ff, which gives 255, 128, 0 and 255.
    if (s.size() == 7) n = n << 8 | 255;
    c = {std::uint8_t(n >> 24), std::uint8_t(n >> 16), std::uint8_t(n >> 8), std::uint8_t(n)};
    return true;
}
