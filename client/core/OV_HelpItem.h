/*
 * Holds a title with its description, built from two texts or from JSON.
 */
#pragma once
#include <string>

#include "engine/storage/json.h"

// A topic of the help screen.
class OV_HelpItem {
public:
    // Taken by value and moved in, so temporaries aren't copied.
    OV_HelpItem(std::string title, std::string description)
        : title(std::move(title)), description(std::move(description)) {}
    explicit OV_HelpItem(const Json& data);

    std::string title, description;
};
