#pragma once

#include "../GameTest.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

/// The real game, and items that the tests write themselves. So no test breaks when somebody balances the game.
class ItemsTest : public GameTest {
protected:
    const TemporaryFolder content;

    ItemsTest() { Assets::AddFolder(content.GetPath()); }

    /// Writes a file and loads what is in it.
    template<class T> T* Author(const std::string& path, const std::string& text) {
        content.Write(path, text);
        T* loaded = Assets::Load<T>(path);
        if (!loaded) throw std::runtime_error(path + " does not load");
        loaded->LoadData();
        return loaded;
    }

    /// Offers a card as a chest would.
    static Ref<FGeneratedCardContent> Offer(CommonItemChunk* cardClass) {
        return CardDirectorLeaf::Get()->FindOrSpawnItem(cardClass, 0, nullptr);
    }
    /// Offers a card, and lets the hero pick it.
    static CommonItemChunk* Take(CommonItemChunk* cardClass) {
        const Ref<FGeneratedCardContent> offer = Offer(cardClass);
        CardDirectorLeaf::Get()->ExecutePickCard(offer, nullptr);
        return offer->cardItem;
    }

    /// Returns what the screens of a run show of an item.
    static HeroItemWidgetStream& Look(CommonItemChunk* item, bool isLoot) {
        const Ref<FHeroItemDescribeProbeContext> context = MakeRef<FHeroItemDescribeProbeContext>();
        context->isLoot = isLoot;
        item->Describe(context);
        return *Cast<HeroItemWidgetStream>(item->GetDescribeSerializer(context));
    }
    /// Returns the lines of a description without their colors. A bar follows each.
    static std::string Read(const HeroItemWidgetStream& view) {
        std::string lines = view.GetArticle().text + "|";
        for (const PropertyText& line : view.GetArticles()) lines += line.text + "|";
        return Pattern("</?color[^>]*>").ReplaceAll(lines, [](const Pattern::Match&) { return ""; });
    }
};

} // namespace Zorvan::Game
