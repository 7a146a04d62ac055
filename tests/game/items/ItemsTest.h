#pragma once

#include "../GameTest.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

/// The real game, and beside it items that a test writes for itself, so that balancing the game moves no test.
class ItemsTest : public GameTest {

protected:
    const TemporaryFolder content;

    ItemsTest() { Assets::AddFolder(content.GetPath()); }

    template<class T> T* Author(const std::string& path, const std::string& text) {
        content.Write(path.c_str(), text.c_str());
        T* loaded = Assets::Load<T>(path);
        if (!loaded) throw std::runtime_error(path + " does not load");
        loaded->LoadData();
        return loaded;
    }

    /// The card as a chest would offer it, and the same taken.
    static Ref<FGeneratedCardContent> Offer(CommonItemChunk* cardClass) {
        return CardDirectorLeaf::Get()->FindOrSpawnItem(cardClass, 0, nullptr);
    }
    static CommonItemChunk* Take(CommonItemChunk* cardClass) {
        const Ref<FGeneratedCardContent> offer = Offer(cardClass);
        CardDirectorLeaf::Get()->ExecutePickCard(offer, nullptr);
        return offer->cardItem;
    }

    /// What a screen of a run would show of an item.
    static HeroItemWidgetStream& Look(CommonItemChunk* item, bool isLoot) {
        const Ref<FHeroItemDescribeProbeContext> context = MakeRef<FHeroItemDescribeProbeContext>();
        context->isLoot = isLoot;
        item->Describe(context);
        return *Cast<HeroItemWidgetStream>(item->GetDescribeSerializer(context));
    }
    /// Its lines without their colours, each closed by a bar.
    static std::string Read(const HeroItemWidgetStream& view) {
        std::string lines = view.GetArticle().text + "|";
        for (const PropertyText& line : view.GetArticles()) lines += line.text + "|";
        return Pattern("</?color[^>]*>").ReplaceAll(lines, [](const Pattern::Match&) { return ""; });
    }
};

} // namespace Zorvan::Game
