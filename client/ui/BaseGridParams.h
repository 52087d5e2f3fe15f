#pragma once
#include <vector>

#include "engine/engine.h"

// How a grid packs cells of different sizes: each in the highest free place. No list uses it.
struct BaseGridParams {
    struct BasicModel {  // of a cell
        BasicModel();
        float ComputedPreferredHeight() const { return computedPreferredWidth / aspectRatio; }

        int id = 0;
        Colour color;  // any
        int weight = 0;
        float aspectRatio = 1, computedPreferredWidth = 0;
        bool hasPendingFlexibleWidthChange = true;
    };

    float GetCellWidthFor(const BasicModel& model) const { return defaultItemSize * static_cast<float>(model.weight); }
    void Pack(SceneObject& group, std::vector<BasicModel>& models) const;  // its children, one for each model

    float defaultItemSize = 100, spacing = 0;
    bool biggerChildrenFirst = true;
};
