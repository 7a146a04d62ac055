/*
 * Checks the paths that ListPictures writes out for names with commas, ranges and choices in
 * brackets.
 */
#include "engine/animation/PictureList.h"

#include <gtest/gtest.h>

namespace Zorvan {

TEST(PictureListTest, WritesOutNumberedPictures) {
    const auto list = [](const char* text) {
        std::string all;
        for (const std::string& path : ListPictures(text)) all += path + " ";
        return all;
    };
    EXPECT_EQ(list("mage.png"), "mage.png ");
    EXPECT_EQ(list("a-[1~3].png, b.png"), "a-1.png a-2.png a-3.png b.png ");
    EXPECT_EQ(list("a[1~3,2].png"), "a1.png a2.png a3.png a2.png ");
    // The leading zero sets a width of two digits.
    EXPECT_EQ(list("a[08~11].png"), "a08.png a09.png a10.png a11.png ");
    EXPECT_EQ(list("a[3~1].png"), "a3.png a2.png a1.png ");
    // The last bracket changes fastest, and the space after the comma is dropped.
    EXPECT_EQ(list("a-[s, n]-[1~2].png"), "a-s-1.png a-s-2.png a-n-1.png a-n-2.png ");
    EXPECT_EQ(list(""), "");
}

} // namespace Zorvan
