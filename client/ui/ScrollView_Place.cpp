#include "client/ui/ScrollView_Place.h"

#include <cmath>

#include "engine/interface/placement.h"

SCRIPT(ScrollViewCell_Place, Script, message, imgIcon, placeHolder)
SCRIPT(ScrollView_Place, Script, cell, cellInterval)

void ScrollViewCell_Place::UpdatePosition(float position) {
    const float fromMiddle = position - 0.5f;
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

void ScrollView_Place::UpdatePosition(float scrollPosition) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const float position = 0.5f + (static_cast<float>(i) - scrollPosition) * cellInterval;
        cells[i]->object().setActive(position >= 0 && position <= 1);
        cells[i]->UpdatePosition(position);
    }
}
