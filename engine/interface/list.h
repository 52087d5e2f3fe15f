#pragma once
#include "engine/interface/widgets.h"

// A list of any length in which only the rows in view exist. They may differ in height. What is in view stays where it
// is when something above it comes, goes or turns out higher than it was.
class ListView : public ScrollArea {
public:
    std::string row;  // the layout of one
    float gap = 16;
    std::function<void(SceneObject& row, std::size_t index)> bind;  // fills a row with the record of that index

    std::size_t count() const { return heights_.size(); }
    void reset(std::size_t count);  // all are other records now; the list is at its start
    void inserted(std::size_t at, std::size_t count);
    void removed(std::size_t at, std::size_t count);
    void changed(std::size_t at);  // its row, if there is one, is filled again

    void scrollTo(std::size_t index);  // its top at the list's top, as far as the list reaches
    void moveBy(float distance) override;
    void toStart() override { scrollTo(0); }
    void toEnd() override;
    void eachFrame() override;
    void layOut();  // at once; else with the next frame

private:
    static constexpr std::size_t none = static_cast<std::size_t>(-1);
    struct Row {
        Ref<SceneObject> object;
        std::size_t index;  // none: spare
    };
    Row& rowFor(std::size_t index);
    float heightOf(std::size_t index);
    void settle(float view);
    void release(std::size_t from, std::size_t to);
    float place(float view);

    std::vector<float> heights_;  // 0: not measured yet
    std::vector<Row> rows_;
    std::size_t top_ = 0;  // the first record in view
    float above_ = 0;      // how much of it has moved out
    float width_ = 0;
};
