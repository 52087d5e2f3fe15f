/*
 * Scrolls, edits and drags a list of a thousand messages and looks after each step whether the
 * rows on screen still fit together. The fixture keeps the messages, the list binds its rows to
 * them by index, and check finds from a row's text which message it shows. Messages therefore have
 * to be changed before the list is told or runs a frame.
 */
#include "engine/interface/list.h"

#include <chrono>

#include "tests/ui/Screen.h"

// Chats have a thousand lines, from one word to a whole letter.

static std::string letter(std::size_t number) {
    static const std::string sentence = "မင်္ဂလာပါ ဒီနေ့ ကစားပွဲက သိပ်ပျော်ဖို့ကောင်းတယ် နောက်တစ်ပွဲ ထပ်ကစားကြမယ်နော် သူငယ်ချင်းတို့ ";
    std::string text = std::to_string(number);
    for (std::size_t i = number % 7 == 0 ? 10 : 0; i > 0; --i) text += " " + sentence;
    return text;
}

class LongLists : public Screen {
protected:
    ListView& opens(std::size_t count) {
        for (std::size_t i = 0; i < count; ++i) messages.push_back(letter(i));
        auto& list = shows<ListView>("<ListView row='Paragraph' gap='8' rect='fill 200 40'/>");
        // Reads the message when a row is bound, so the index has to be valid at that moment.
        list.bind = [this](SceneObject& row, std::size_t i) { row.get<Label>()->text = messages[i]; };
        list.reset(count);
        waits(0.05);
        return list;
    }

    // The rows lie one below the other and fill the view, in the order of the messages.
    std::size_t check(ListView& list) {
        const auto view = placeOf(list.object());
        std::vector<std::pair<float, const SceneObject*>> rows;
        // y is a row's lower edge and grows upwards; with the sign turned, sorting puts the
        // topmost row first.
        for (auto& placed : placeChildren(list.object(), view.size())) rows.emplace_back(-placed.box.y, placed.object);
        std::sort(rows.begin(), rows.end());
        float top = 0;
        std::size_t before = 0;
        for (std::size_t i = 0; i < rows.size(); ++i) {
            const float height = heightIn(*rows[i].second, view.size().x), bottom = -rows[i].first;
            const auto& text = rows[i].second->get<Label>()->text;
            const auto number =
                static_cast<std::size_t>(std::find(messages.begin(), messages.end(), text) - messages.begin());
            if (i > 0) {
                // With the row above ending at 500, a gap of 8 and a height of 40, this one has to
                // end at 452.
                EXPECT_NEAR(bottom + height + list.gap, top, 0.5) << "a gap or an overlap above " << text.substr(0, 8);
                EXPECT_EQ(number, before + 1);
            } else {
                EXPECT_GE(bottom + height, view.size().y - 0.5f) << "a gap at the top";
            }
            top = bottom;
            before = number;
        }
        EXPECT_LE(top, 0.5f) << "a gap at the bottom";
        // Far fewer rows than messages: only what is near the view may have one.
        EXPECT_LT(list.object().childCount(), 30U);
        return before;
    }

    std::vector<std::string> messages;
};

TEST_F(LongLists, HaveNeitherGapsNorOverlaps) {
    auto& list = opens(1000);
    // From 0 and from 999 one side has nothing more to show, so the jumps also test the stop at an
    // end.
    for (const std::size_t at : {0, 1, 99, 250, 444, 500, 777, 990, 999, 3}) {
        SCOPED_TRACE(at);
        list.scrollTo(at);
        waits(0.05);
        check(list);
        list.moveBy(-3000);
        waits(0.05);
        check(list);
        list.moveBy(700);
        waits(0.05);
        check(list);
    }
}

TEST_F(LongLists, TakeRowsAnywhere) {
    auto& list = opens(1000);
    // New messages are numbered from 5001, so their texts can't be mistaken for one of the first
    // thousand.
    std::size_t made = 5000;
    for (const std::size_t at : {0, 3, 500, 501, 505, 999}) {
        SCOPED_TRACE(at);
        list.scrollTo(500);
        waits(0.05);
        const auto last = messages[check(list)];
        for (std::size_t i = 0; i < 3; ++i) messages.insert(messages.begin() + static_cast<long>(at), letter(++made));
        list.inserted(at, 3);
        waits(0.05);
        const auto now = messages[check(list)];
        if (at < 500) {
            EXPECT_EQ(now, last) << "what comes above moves nothing";
        }
        // Three come in and two go out, so the list is one longer after each round: 1006 at the
        // end.
        messages.erase(messages.begin() + static_cast<long>(at), messages.begin() + static_cast<long>(at) + 2);
        list.removed(at, 2);
        waits(0.05);
        check(list);
    }
    list.toEnd();
    waits(0.05);
    EXPECT_EQ(check(list), messages.size() - 1);
    messages.push_back("short");
    list.inserted(messages.size() - 1, 1);
    list.toEnd();
    waits(0.05);
    EXPECT_EQ(check(list), messages.size() - 1);
    messages.resize(1);
    // Only 1006 rows are left to remove, so the list has to cut the count down by itself.
    list.removed(1, 2000);
    waits(0.05);
    EXPECT_EQ(list.object().below<Label>().size(), 1U);
}

TEST_F(LongLists, FollowTheFingerAndRunOut) {
    auto& list = opens(1000);
    const auto last = check(list);
    const Vec2 from{500, 300}, to{500, 1600};
    phone.input->touch(Touch::Began, from);
    for (int i = 1; i <= 4; ++i) {
        // Four steps of 325 upwards, each with its own frame, so the list sees a movement with a
        // speed.
        phone.input->touch(Touch::Moved, from + (to - from) * (static_cast<float>(i) / 4));
        waits(0.05);
    }
    const auto moved = check(list);
    EXPECT_GT(moved, last);
    phone.input->touch(Touch::Ended, to);
    // Nothing touches the list any more; that later messages still appear shows that it runs on
    // after the finger has left.
    waits(1);
    EXPECT_GT(check(list), moved);
}
