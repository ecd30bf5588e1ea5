#pragma once
#include <filesystem>

namespace Engine {
// Keeps a folder for one program at a time: two that know nothing of each other would each write what the other has
// not read. It ends with the program, however that ends.
class FolderClaim {
public:
    // Throws a runtime error while another one has it. Where nothing can be written nobody needs a claim.
    explicit FolderClaim(const std::filesystem::path& folder);
    FolderClaim(const FolderClaim&) = delete;
    ~FolderClaim();

private:
    int _file;
};
}  // namespace Engine
