#pragma once
#include "client/text/FontSelector.h"
#include "client/ui/UI_Image.h"
#include "engine/engine.h"
#include "engine/interface/widgets.h"

// What a venue shows of its room tier.
struct Model_Cell_Place {
    std::string name, image_url;
    std::int32_t coins = 0, gems = 0, tickets = 0;
    bool is_vip_required = false, published = false;
};

// A cell of the carousel. Its look follows its place: 0 at the left end, 0.5 in the middle, 1 at the right end.
class ScrollViewCell_Place : public Script {
public:
    virtual void UpdateContent(const Model_Cell_Place& place);
    virtual void UpdatePosition(float position);

    Ref<FontSelector> message;
    Ref<UI_Image> imgIcon;
    std::string placeHolder;
};

// Venues side by side; the one at the scroll position stands in the middle. A finger moves it, and it comes to rest on
// the nearest.
class ScrollView_Place : public Touchable {
public:
    void UpdateData(std::vector<Model_Cell_Place> places);
    void UpdatePosition(float scrollPosition);  // in cells

    void pressed(Vec2 at) override { heldAt = at.x; }
    void dragged(Vec2 at) override;
    void released() override;
    bool takesDrags() const override { return true; }

    std::string cell = "ScrollViewCell_Place";  // the layout of one
    float cellInterval = 0.25f;                 // between two cells, in parts of the whole width
    std::vector<Model_Cell_Place> cellData;

private:
    Refs<ScrollViewCell_Place> cells;
    float scrollPosition = 0, heldAt = 0;
};
