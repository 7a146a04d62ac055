#include <map>

#include <gmock/gmock.h>

#include "engine/core/Describe.h"

namespace Zorvan::Game {
namespace {

// Content names a class by its short name, which fails as soon as a second class takes that name.
TEST(ClassNames, TheEarlierGameSharesOnlyTheNamesThatContentWritesInFull) {
    std::map<std::string, std::string> shared;
    for (const Type* type : Type::GetAll(TypeOf<Typed>))
        if (type->GetFullName().starts_with("Zorvan::Game::Earlier::") && Type::Find(type->GetName()) != type)
            shared.emplace(type->GetName(), type->GetFullName());
    EXPECT_THAT(shared, testing::ElementsAre(testing::Key("RoleMovement")));
}

} // namespace
} // namespace Zorvan::Game
