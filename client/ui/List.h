#pragma once
#include <array>

#include "engine/engine.h"

// Ten numbers to try a list with.
class List : public Script {
public:
    inline static thread_local Ref<List> Instance;  // the last one created

    std::string getListContent(int index) const;
    int getListLength() const { return static_cast<int>(contents.size()); }

    void created() override { Instance = this; }

    std::array<int, 10> contents{1, 2, 3, 4, 5, 6, 7, 8, 9, 10};
};
