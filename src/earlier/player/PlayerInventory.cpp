/*
 * Keeps the player's currencies and wares, and finds wares by uid, by source and, for promoted
 * weapons, through a map of their own. StackWare and Promote create wares from a WareSource and
 * pass them to AddWare, which enters them in their group and in the lookup maps; RemoveWare takes
 * them out of both. Init registers the sources of the list, so their ids can be looked up only
 * after it. Read and Write exchange the state with the save file, including the counter that
 * supplies new uids.
 */
#include "earlier/player/PlayerInventory.h"

#include <algorithm>
#include <limits>
#include <set>
#include <tuple>

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventoryArchiveFile.h"
#include "earlier/wares/EarlierSuiteFilter.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/FindOrNone.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PlayerInventoryFilterArchive, potentialHigh);
ZORVAN_RECORD(DissolveFilter, potentialHigh, _noOwner);
ZORVAN_DESCRIBE(PlayerInventory) {
    type.Field("sourceList", &PlayerInventory::sources);
    ZORVAN_OPTIONAL(weapon, suite, elixir, stuff, skill, dissolveFilter, suiteFilter, exp, wisdom, fate,
                    fateTokenSource, fateRebornCost, fateRebornHeal);
}

namespace {

/// The highest number that is accepted from a save file. It is low enough that later additions can't overflow.
constexpr std::int64_t MaxSavedNumber = std::numeric_limits<std::int64_t>::max() / 2;

template<class Kind, class Predicate> std::vector<Ware*> SelectWares(const WareGroup& group, Predicate passes) {
    std::vector<Ware*> selected;
    for (Ware* ware : group.wares)
        if (const Kind* kind = Cast<Kind>(ware); kind && passes(*kind)) selected.push_back(ware);
    return selected;
}

} // namespace

// The limit itself is excluded: with potentialHigh 40, a piece whose maximum is 39 passes and one
// with 40 doesn't. Locked or worn pieces are rejected only while _noOwner is set.
bool DissolveFilter::VerifySuite(const SuiteWare& suite) const {
    return !(_noOwner && (suite.locked || suite.owner)) && suite.GetPotential().max < potentialHigh;
}

PlayerInventory::PlayerInventory() : suiteFilter(New<EarlierSuiteFilter>()) {}

PlayerInventory* PlayerInventory::GetMain() {
    const PlayerController* controller = PlayerController::GetMain();
    return controller ? controller->playerInventory.Get() : nullptr;
}

void PlayerInventory::Init(PlayerController& newOwner) {
    owner = &newOwner;
    for (const WareGroupId id :
         {WareGroupId::weapon, WareGroupId::suite, WareGroupId::elixir, WareGroupId::stuff, WareGroupId::skill})
        GetBagGroup(id)->Init(*this);
    if (sources) {
        for (const WareSourceAssetGuid& entry : sources->sources) {
            if (!entry.source) continue;
            entry.source->Init();
            RegisterSource(*entry.source, entry.assetId);
        }
    }
    suiteFilter->Init();
    roleSelectSuiteFilter = suiteFilter->Clone(*this);
    roleSelectSuiteFilter->Init();
}

void PlayerInventory::RegisterSource(WareSource& source, const std::string& assetId) {
    assetIdSourceDict[assetId] = &source;
    sourceAssetIdDict[&source] = assetId;
}

WareSource* PlayerInventory::GetWareSource(const std::string& assetId) const {
    return FindOrNone(assetIdSourceDict, assetId);
}
std::string PlayerInventory::GetAssetId(const WareSource* source) const {
    return FindOrNone(sourceAssetIdDict, source);
}

void PlayerInventory::AddExp(std::int64_t value) { exp = std::max<std::int64_t>(exp + value, 0); }
// Limits the change to one full range before Add gets it: with a maximum of 100, a value of 250
// arrives as 100.
void PlayerInventory::AddWisdom(int value) { wisdom.Add(std::clamp(value, -wisdom.max, wisdom.max)); }
void PlayerInventory::AddFate(std::int64_t value) { fate = std::max<std::int64_t>(fate + value, 0); }

void PlayerInventory::AddCurrency(CurrencyType type, int value) {
    if (type == CurrencyType::exp) AddExp(value);
    if (type == CurrencyType::wisdom) AddWisdom(value);
    if (type == CurrencyType::fate) AddFate(value);
}

void PlayerInventory::AddFateToken(int value) {
    if (!fateTokenSource) return;
    // The smallest int has no positive counterpart, so it is raised by one before the sign is
    // turned. A value of 0 goes to StackWare, which then adds nothing.
    if (value < 0)
        ReduceWare(*fateTokenSource, -std::max(value, -std::numeric_limits<int>::max()));
    else
        StackWare(*fateTokenSource, value);
}

void PlayerInventory::AddWare(Ware& ware) {
    WareGroup* group = GetBagGroup(ware.GetGroupId());
    if (!group) return Log::Error("The inventory has no place for ", ware.GetNode().name);
    group->Add(ware);
    // A ware with uid 0 isn't entered here. If a uid occurs twice, the first ware keeps the entry;
    // the second is still in its group and in sourceWareDict, but GetWare can't find it.
    if (ware.GetUid() > 0 && !uidWareDict.emplace(ware.GetUid(), &ware).second)
        Log::Error("Two wares have the uid ", ware.GetUid());
    sourceWareDict[ware.source].emplace_back(&ware);
}

void PlayerInventory::RemoveWare(Ware& ware) {
    if (WareGroup* group = GetBagGroup(ware.GetGroupId())) group->Remove(ware);
    // The entry must belong to this very ware, because after a double uid it can lead to another
    // one, which has to stay findable. The weapon entry below is checked in the same way.
    if (GetWare(ware.GetUid()) == &ware) uidWareDict.erase(ware.GetUid());
    std::erase(sourceWareDict[ware.source], &ware);
    if (GetWeapon(ware.source) == &ware) sourceWeaponDict.erase(ware.source);
}

void PlayerInventory::StackWare(WareSource& source, int count) {
    if (const auto* currency = Cast<CurrencyStuffWare>(source.ware)) return AddCurrency(currency->currencyType, count);
    const int stackMax = std::max(source.stackMax, 1);
    // Fills the stacks that the player already has before new ones are made. With a stackMax of
    // 99, a stack of 90 and a count of 120, it takes 9, and the loop below makes stacks of 99 and
    // 12. The limit at 0 leaves a stack alone that is already above stackMax.
    if (Cast<StuffWare>(source.ware)) {
        for (Ware* held : GetWares(&source)) {
            const int taken = std::max(std::min(stackMax - held->GetStack(), count), 0);
            held->SetStack(held->GetStack() + taken);
            count -= taken;
        }
    }
    for (; count > 0; count -= stackMax) {
        Ware* ware = source.Generate(*this);
        if (!ware) break;
        // Has to precede AddWare, which uses the uid as a key. Only armor gets a unique id here.
        ware->SetUid(ware->Is<SuiteWare>() ? GenerateUid() : 0);
        ware->SetStack(std::min(stackMax, count));
        AddWare(*ware);
    }
    SortStuff();
}

void PlayerInventory::ReduceWare(const WareSource& source, int count) {
    // Goes from the newest stack to the oldest, on a copy of the list, so wares can leave the
    // inventory during the loop. Removing 20 from stacks of 99 and 12 kills the 12, leaves a count
    // of 8 and reduces the 99 to 91.
    for (Wares held = GetWares(&source); count > 0 && !held.empty(); held.pop_back()) {
        Ware& last = *held.back();
        const int stack = last.GetStack();
        last.SetStack(stack - count);
        if (last.GetStack() < 1) last.Kill();
        count -= std::max(stack, 1);
    }
    SortStuff();
}

// Sorts in descending order by quality, then by position in the source list, then by stack size.
// Of two sources with the same quality, the later one in the list therefore comes first, and of
// two stacks from one source, the fuller one. A source that isn't in the list ranks as if it stood
// after the end.
void PlayerInventory::SortStuff() {
    const auto key = [&](const Ware* ware) {
        const auto index = sources ? std::ranges::find(sources->sources, ware->source, &WareSourceAssetGuid::source) -
                                         sources->sources.begin()
                                   : 0;
        return std::tuple(ware->source->baseQuality, index, ware->GetStack());
    };
    std::ranges::stable_sort(stuff->wares, std::greater(), key);
}

WareGroup* PlayerInventory::GetBagGroup(WareGroupId id) const {
    switch (id) {
    case WareGroupId::weapon: return weapon;
    case WareGroupId::suite: return suite;
    case WareGroupId::elixir: return elixir;
    case WareGroupId::stuff: return stuff;
    case WareGroupId::skill: return skill;
    default: return nullptr;
    }
}

Ware* PlayerInventory::GetWare(std::int64_t uid) const { return FindOrNone(uidWareDict, uid); }
PlayerInventory::Wares PlayerInventory::GetWares(const WareSource* source) const {
    return FindOrNone(sourceWareDict, source);
}

int PlayerInventory::CountStack(const Wares& wares) {
    int count = 0;
    for (const Ware* ware : wares) count += ware ? ware->GetStack() : 0;
    return count;
}

bool PlayerInventory::HasStuffs(const std::vector<WareSourceCounter>& stuffs) const {
    return std::ranges::all_of(stuffs, [&](const WareSourceCounter& needed) {
        return CountStack(GetWares(needed.source)) >= std::max(needed.count, 1);
    });
}

// Scales a copy, so the caller's list keeps its counts. ReduceWare takes what is there and reports
// no shortage, so the caller has to check the stock beforehand, as HasStuffs does for the unscaled
// counts.
void PlayerInventory::CostStuffs(const std::vector<WareSourceCounter>& stuffs, float scale) {
    std::vector<WareSourceCounter> scaled = stuffs;
    WareSourceListFunction::ScaleCount(scaled, scale);
    for (const WareSourceCounter& cost : scaled)
        if (cost.source) ReduceWare(*cost.source, cost.count);
}

std::vector<Ware*> PlayerInventory::GetSuites(SuiteGroupId suiteGroupId) const {
    return SelectWares<SuiteWare>(*suite, [&](const SuiteWare& piece) { return piece.suiteGroupId == suiteGroupId; });
}

std::vector<Ware*> PlayerInventory::GetUnequipedSuites() const {
    return SelectWares<SuiteWare>(*suite, [](const SuiteWare& piece) { return !piece.owner; });
}

std::vector<Ware*> PlayerInventory::GetFilterSuites(const WareGroup& group, const DissolveFilter& filter) {
    return SelectWares<SuiteWare>(group, [&](const SuiteWare& piece) { return filter.VerifySuite(piece); });
}

std::vector<Ware*> PlayerInventory::GetClassWeapons(const ClassSkillTree* classTree) const {
    return SelectWares<WeaponWare>(*weapon, [&](const WeaponWare& ware) { return ware.GetClassTree() == classTree; });
}

WeaponWare* PlayerInventory::GetWeapon(const WareSource* source) const { return FindOrNone(sourceWeaponDict, source); }

WeaponWare* PlayerInventory::Promote(WareSource& source, int value) {
    if (!Cast<WeaponWare>(source.ware)) return nullptr;
    WeaponWare* ware = GetWeapon(&source);
    // GetWeapon knows only weapons that RegisterPromo has entered. Without the call below, the
    // next promotion would create a second weapon from the same source.
    if (!ware) {
        ware = Cast<WeaponWare>(source.Generate(*this));
        AddWare(*ware);
    }
    ware->Promote(value);
    RegisterPromo(*ware);
    return ware;
}

void PlayerInventory::RegisterPromo(WeaponWare& ware) {
    if (ware.GetPromo() > 0)
        sourceWeaponDict[ware.source] = &ware;
    else
        ware.Kill();
}

void PlayerInventory::Read(const PlayerInventoryArchiveFile& archive) {
    const auto amount = [](std::int64_t value, std::string_view what) {
        return ClampSaved(value, std::int64_t{0}, MaxSavedNumber, what);
    };
    exp = amount(archive.exp, "the experience");
    wisdom.value = ClampSaved(archive.wisdom, 0, wisdom.max, "the wisdom");
    fate = amount(archive.fate, "the fate");
    totalWareCount = amount(archive.totalWareCount, "the count of wares");

    SuiteWareGroupArchive pieces = archive.suite;
    // Draws new uids from totalWareCount, so that must be read first. It must also run before the
    // suite group is read, so that the group gets the mended uids.
    MendUids(pieces);
    weapon->Read(archive.weapon);
    suite->Read(pieces);
    elixir->Read(archive.elixir);
    stuff->Read(archive.stuff);
    skill->Read(archive.skill);
    dissolveFilter.Read(archive.dissolveFilter);
    finalGeneratorData = archive.finalGenerator;
    SortStuff();
}

// The first piece with a valid uid keeps it. The others wait until the counter has passed the
// highest uid in use: if that is 100,000,004, the counter becomes at least 5 and the next uid is
// 100,000,005. The pointers in `nameless` stay valid because no piece is added or removed in
// between.
void PlayerInventory::MendUids(SuiteWareGroupArchive& saved) {
    std::set<std::int64_t> taken;
    std::vector<SuiteWareArchive*> nameless;
    for (SuiteWareArchive& piece : saved.wares)
        if (piece.uid <= 0 || piece.uid > MaxSavedNumber || !taken.insert(piece.uid).second) nameless.push_back(&piece);
    if (!taken.empty())
        totalWareCount =
            ClampSaved(totalWareCount, *taken.rbegin() - FirstUid + 1, MaxSavedNumber, "the count of wares");
    for (SuiteWareArchive* piece : nameless) {
        Log::Warning("A saved piece of armor cannot keep the uid ", piece->uid, ", and gets a new one");
        piece->uid = GenerateUid();
    }
}

// For the uid 100,000,007 the counter becomes at least 8, so GenerateUid continues with
// 100,000,008. A uid below FirstUid leaves the counter unchanged.
void PlayerInventory::ReserveUid(std::int64_t uid) {
    totalWareCount = std::max(totalWareCount, std::min(uid, MaxSavedNumber) - FirstUid + 1);
}

void PlayerInventory::Write(PlayerInventoryArchiveFile& archive) const {
    archive.exp = exp;
    archive.wisdom = wisdom.value;
    archive.fate = fate;
    weapon->Write(archive.weapon);
    suite->Write(archive.suite);
    elixir->Write(archive.elixir);
    stuff->Write(archive.stuff);
    skill->Write(archive.skill);
    // The remaining wares don't reveal the uids of those that are gone. Without the saved counter,
    // such uids could be given out again.
    archive.totalWareCount = totalWareCount;
    dissolveFilter.Write(archive.dissolveFilter);
    archive.finalGenerator = finalGeneratorData;
}

} // namespace Zorvan::Game::Earlier
