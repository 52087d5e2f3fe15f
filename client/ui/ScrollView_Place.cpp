/*
 * Drives a row of cells from one number, scrollPosition. UpdateData builds the cells anew, and
 * dragged and released change the number through UpdatePosition, which keeps it in range and then
 * places, sizes and shows or hides each cell. pressed has to come before dragged, as it sets the
 * point the first move is measured from.
 */
#include "client/ui/ScrollView_Place.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/placement.h"

SCRIPT(ScrollViewCell_Place, Script, message, imgIcon, placeHolder)
SCRIPT(ScrollView_Place, Touchable, cell, cellInterval)

void ScrollViewCell_Place::UpdateContent(const Model_Cell_Place& place) {
    message->Text(place.name);
    imgIcon->Show(place.image_url, placeHolder);
}

void ScrollViewCell_Place::UpdatePosition(float position) {
    const float fromMiddle = position - 0.5f;
    // In a parent 800 wide, position 0.75 gives x = 200 and a scale of 1 - 0.25 * 0.6 = 0.85.
    object().rect.position.x = fromMiddle * placeOf(*object().parent()).size().x;
    const float size = 1 - std::abs(fromMiddle) * 0.6f;
    object().scale = {size, size};
}

void ScrollView_Place::UpdateData(std::vector<Model_Cell_Place> places) {
    for (auto* old : cells) old->object().destroy();
    cells.clear();
    cellData = std::move(places);
    for (auto& place : cellData) {
        auto* made = build(object(), cell).get<ScrollViewCell_Place>();
        if (!made) return;
        made->UpdateContent(place);
        cells.add(made);
    }
    UpdatePosition(0);
}

void ScrollView_Place::dragged(Vec2 at) {
    // Dividing by cellInterval turns the move into cells: at 0.25, a move of 0.5 to the right
    // takes 2 off scrollPosition.
    UpdatePosition(scrollPosition - (at.x - heldAt) / cellInterval);
    heldAt = at.x;
}
void ScrollView_Place::released() {
    object().tweenValue(scrollPosition, std::round(scrollPosition), 0.2f, [this](float to) { UpdatePosition(to); });
}

void ScrollView_Place::UpdatePosition(float to) {
    // Without cells the upper bound would be -1, below the lower one, which std::clamp does not
    // allow; hence the max.
    scrollPosition = std::clamp(to, 0.f, std::max(0.f, static_cast<float>(cells.size()) - 1));
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const float position = 0.5f + (static_cast<float>(i) - scrollPosition) * cellInterval;
        cells[i]->object().setActive(position >= 0 && position <= 1);
        cells[i]->UpdatePosition(position);
    }
}
