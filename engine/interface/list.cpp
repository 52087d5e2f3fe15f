/*
 * Shows a list of records through a small pool of reused row objects. The scroll position is a
 * record index, top_, plus above_, the distance that record has moved out, so no total height is
 * needed. Edits and movements adjust this pair, the cached heights_ and the rows' indices. layOut
 * then turns them into placed rows: settle brings the pair into range and place fills the view
 * downwards.
 */
#include "engine/interface/list.h"

#include <algorithm>

#include "engine/interface/layouts.h"
#include "engine/interface/placement.h"
#include "engine/scene/describe.h"

SCRIPT(ListView, ScrollArea, row, gap)

void ListView::reset(std::size_t count) {
    heights_.assign(count, 0);
    for (auto& r : rows_) r.index = none;
    top_ = 0;
    above_ = 0;
    grabbed();
}

void ListView::inserted(std::size_t at, std::size_t count) {
    at = std::min(at, heights_.size());
    heights_.insert(heights_.begin() + static_cast<std::ptrdiff_t>(at), count, 0);
    for (auto& r : rows_)
        if (r.index != none && r.index >= at) r.index += count;
    const bool atStart = top_ == 0 && above_ == 0;  // there one sees what comes first
    // With top_ at 5, two records inserted at 5 make it 7, so the record in view stays put.
    if (at <= top_ && !atStart) top_ += count;
}

void ListView::removed(std::size_t at, std::size_t count) {
    if (at >= heights_.size()) return;
    count = std::min(count, heights_.size() - at);
    const auto first = heights_.begin() + static_cast<std::ptrdiff_t>(at);
    heights_.erase(first, first + static_cast<std::ptrdiff_t>(count));
    for (auto& r : rows_)
        if (r.index != none && r.index >= at) r.index = r.index < at + count ? none : r.index - count;
    if (top_ >= at + count) {
        top_ -= count;
    } else if (top_ >= at) {
        // The first record in view is gone; its successor takes over the index and starts flush
        // with the top. layOut clamps top_ if none follows.
        top_ = at;
        above_ = 0;
    }
}

void ListView::changed(std::size_t at) {
    if (at >= heights_.size()) return;
    heights_[at] = 0;
    for (auto& r : rows_)
        if (r.index == at && r.object && bind) bind(*r.object, at);
}

void ListView::scrollTo(std::size_t index) {
    top_ = index;
    above_ = 0;
    grabbed();
}

void ListView::toEnd() { scrollTo(heights_.empty() ? 0 : heights_.size() - 1); }

// No limits apply here: above_ may be negative or exceed the row's height until settle runs in
// layOut.
void ListView::moveBy(float distance) { above_ += distance; }

void ListView::eachFrame() {
    ScrollArea::eachFrame();
    layOut();
}

// ---- rows

ListView::Row& ListView::rowFor(std::size_t index) {
    const auto holding = [this](std::size_t wanted) {
        return std::find_if(rows_.begin(), rows_.end(), [&](auto& r) { return r.index == wanted && r.object; });
    };
    // A row that already holds the record is returned as it is; only one that takes the record on
    // is bound here.
    if (auto known = holding(index); known != rows_.end()) return *known;
    auto r = holding(none);
    if (r == rows_.end()) {
        auto& made = build(object(), row);
        made.rect.anchorMin.y = made.rect.anchorMax.y = made.rect.pivot.y = 1;
        r = rows_.insert(rows_.end(), Row{&made, none});
    }
    r->index = index;
    r->object->setActive(true);
    if (bind) bind(*r->object, index);
    return *r;
}

float ListView::heightOf(std::size_t index) {
    float& height = heights_[index];
    if (height > 0) return height;
    // Measuring may bind a row to the record. The minimum of 1 keeps 0 free to mean not measured.
    return height = std::max(1.f, heightIn(*rowFor(index).object, width_));
}

// Rows outside these records are free for others.
void ListView::release(std::size_t from, std::size_t to) {
    for (auto& r : rows_)
        if (r.index < from || r.index >= to) r.index = none;
}

// Finds the record that is at the top after a movement.
void ListView::settle(float view) {
    while (above_ < 0 && top_ > 0) {
        // Rows from top_ on now lie below the view, so a long way up can reuse them.
        if (above_ <= -view) release(0, top_);
        // With above_ at -30, a height of 84 and a gap of 16, the previous record becomes top_ and
        // above_ becomes 70.
        above_ += heightOf(--top_) + gap;
    }
    if (above_ < 0) stops();
    above_ = std::max(0.f, above_);
    while (top_ + 1 < heights_.size() && above_ >= heightOf(top_) + gap) {
        above_ -= heightOf(top_++) + gap;
        release(top_, none);
    }
}

// Places the rows from the top on; returns where the last one ends.
float ListView::place(float view) {
    float y = -above_;
    std::size_t i = top_;
    for (; i < heights_.size() && y < view; ++i) {
        auto& o = *rowFor(i).object;
        heights_[i] = std::max(1.f, heightIn(o, width_));  // a row may have grown since
        o.rect.position.y = -y;
        y += heights_[i] + gap;
    }
    release(top_, i);
    return y - gap;
}

void ListView::layOut() {
    const Vec2 size = placeOf(object()).size();
    if (size.x != width_) std::fill(heights_.begin(), heights_.end(), 0);
    width_ = size.x;
    std::erase_if(rows_, [](auto& r) { return !r.object; });
    top_ = heights_.empty() ? 0 : std::min(top_, heights_.size() - 1);
    if (heights_.empty()) above_ = 0;
    if (size.y > 0 && !heights_.empty()) {
        settle(size.y);
        const float end = place(size.y);
        if (end < size.y && (top_ > 0 || above_ > 0)) {  // past the end
            stops();
            // If the rows end at 420 in a view of 500, moving back by 80 closes the gap. settle
            // may reach earlier records on the way, so the rows are placed once more.
            above_ -= size.y - end;
            settle(size.y);
            place(size.y);
        }
    } else {
        release(none, none);
    }
    for (auto& r : rows_) r.object->setActive(r.index != none);
}
