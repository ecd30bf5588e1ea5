// A temporary resource folder with the files that a test writes. It is deleted with the object.
#pragma once
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <initializer_list>
#include <utility>

class ResourceFiles {
public:
    // Pairs of path (with extension) and content.
    ResourceFiles(std::initializer_list<std::pair<std::string, std::string>> files) {
        std::string name = (std::filesystem::temp_directory_path() / "brisel-test-XXXXXX").string();
        folder = mkdtemp(name.data());
        for (const auto& [path, content] : files) {
            std::filesystem::create_directories((folder / path).parent_path());
            std::ofstream(folder / path) << content;
        }
    }
    ResourceFiles(const ResourceFiles&) = delete;
    ~ResourceFiles() { std::filesystem::remove_all(folder); }
    std::filesystem::path folder;
};
