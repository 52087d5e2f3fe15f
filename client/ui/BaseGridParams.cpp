/*
 * Lays out the children of a group by first fit. Pack works out a size for each model, drops the
 * cells without an object, sorts the rest by area if asked to, and places them one after another.
 * A cell may begin only at the left or top edge or just past a cell placed before, so the order of
 * placing decides the result.
 */
#include "client/ui/BaseGridParams.h"

#include <algorithm>
#include <functional>

#include "engine/interface/placement.h"

BaseGridParams::BasicModel::BasicModel() {
    const auto part = [] { return client().randomFloat(0, 1); };
    color = Colour::of(part(), part(), part());
}

void BaseGridParams::Pack(SceneObject& group, std::vector<BasicModel>& models) const {
    struct Cell {
        SceneObject* object;
        Vec2 size, place;  // the place counts to the right and down
    };
    std::vector<Cell> cells;
    for (std::size_t i = 0; auto& model : models) {
        model.computedPreferredWidth = GetCellWidthFor(model);
        model.hasPendingFlexibleWidthChange = false;
        cells.push_back({group.child(i++), {model.computedPreferredWidth, model.ComputedPreferredHeight()}, {}});
    }
    // Models beyond the children of the group take no space, though their width has been set.
    std::erase_if(cells, [](auto& cell) { return !cell.object; });
    const auto area = [](const Cell& cell) { return cell.size.x * cell.size.y; };
    // Stable, so cells of equal area keep the order of their models.
    if (biggerChildrenFirst) std::ranges::stable_sort(cells, std::greater(), area);

    const float width = placeOf(group).size().x;
    // Tells whether two spans on one axis keep the spacing between them. Two cells are clear of
    // each other if this holds on either axis.
    const auto apart = [this](float a, float length, float b, float other) {
        return a >= b + other + spacing || b >= a + length + spacing;
    };
    // With width 300, no spacing and squares of 200, 100 and 100, the places are (0, 0), (200, 0)
    // and (200, 100): for the third, x = 300 is too far right and the top row is taken.
    std::vector<float> lefts{0}, tops{0};  // where a cell may begin
    for (auto cell = cells.begin(); cell != cells.end(); ++cell) {
        const auto isFree = [&](Vec2 at) {
            // At the left edge a cell may be wider than the group; without this exception the
            // search could end with no place at all. Only the cells before this one have a place
            // to compare with.
            return (at.x == 0 || at.x + cell->size.x <= width) && std::all_of(cells.begin(), cell, [&](auto& other) {
                       return apart(at.x, cell->size.x, other.place.x, other.size.x) ||
                              apart(at.y, cell->size.y, other.place.y, other.size.y);
                   });
        };
        std::vector<Vec2> places;
        // Tops in the outer loop: a higher place wins over one further left.
        for (const float y : tops)
            for (const float x : lefts) places.push_back({x, y});
        cell->place = *std::ranges::find_if(places, isFree);  // below all others there is always one
        // The place counts downwards while the rectangle's y grows upwards, hence the minus.
        cell->object->rect = {{0, 1}, {0, 1}, {0, 1}, {cell->place.x, -cell->place.y}, cell->size};
        lefts.push_back(cell->place.x + cell->size.x + spacing);
        tops.push_back(cell->place.y + cell->size.y + spacing);
        std::ranges::sort(lefts);
        std::ranges::sort(tops);
    }
}
