/*
 * Makes a folder with a unique name in the system's temporary folder, and deletes it with its
 * contents when the object goes.
 */
#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

// A new folder that goes with this object.
class Scratch {
public:
    Scratch() : path_(std::filesystem::temp_directory_path() / "tamrel-XXXXXX") {
        if (!mkdtemp(path_.data())) throw std::runtime_error("There is no room for a temporary folder.");
    }
    ~Scratch() {
        // A failed removal ends in here, since a destructor must not throw.
        std::error_code stays;
        std::filesystem::remove_all(path_, stays);
    }
    Scratch(const Scratch&) = delete;

    std::filesystem::path path() const { return path_; }

private:
    std::string path_;
};
