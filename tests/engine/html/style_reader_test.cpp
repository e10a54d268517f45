#include "engine/html/style_reader.h"

#include <gtest/gtest.h>

namespace engine
{

TEST(StyleReader, LeavesWhatCanBeReadAndFillsInVariables)
{
    struct Case {
        std::string css, readable;
    };
    const Case cases[] = {
        {"p { color: red; margin: 0 }", "p { color: red; margin: 0 }"},
        {"a:hover{color:#fff}@media (max-width: 9px){b::after{content:\"};\"}}",
         "a:hover{color:#fff}@media (max-width: 9px){b::after{content:\"};\"}}"},
        {"@import 'more.css';/* ; } */i{}", "@import 'more.css';i{}"},
        {"p{background:url(data:image/png;base64,AA)}", "p{background:url(data:image/png;base64,AA)}"},
        {":root{--a:#123;--b:var(--a)}.dark{--a:#000}p{color:var(--b)}",
         ":root{--a:#123;--b:#123}.dark{--a:#000}p{color:#123}"},
        {"p{color:var(--none, var(--no,blue));margin:var(--none)}", "p{color: blue;}"},
        {"p{background:lab(1 2 3);color:#0000;width:calc(1px + 2px);float:left}", "p{;;;float:left}"},
        {"p{color:hsl(210, 25%, 8%);border:1px solid hsla(0deg 100% 50% / 1)}",
         "p{color:rgb(15,20,26);border:1px solid rgb(255,0,0)}"},
        {"p{--x:var(--x);color:var(--x)}", "p{;}"},
        {"p{color:var(--x", "p{"},
        {std::string(1000, 'p') + "{color:red}i{}", "i{}"},
        {"p{content:'" + std::string(5000, 'a') + "';color:red}", "p{;color:red}"},
    };
    for (const Case& each : cases) EXPECT_EQ(StyleReader().read(each.css), each.readable) << each.css;

    StyleReader page;
    EXPECT_EQ(page.readPage("<p><style>p{--c:red}</style>a<style>b{color:var(--c)}</style>"),
              "<p><style>p{--c:red}</style>a<style>b{color:red}</style>");
    EXPECT_EQ(page.read("i{color:var(--c)}"), "i{color:red}");
}

} // namespace engine
