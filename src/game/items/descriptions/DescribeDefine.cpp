/*
 * Lists the fields of the description records and of the two source branches for the engine's
 * field description. A hero whose content has no title gets its texts from its asset name once its
 * fields are read.
 */
#include "game/items/descriptions/DescribeDefine.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCommonItemDescribeDefineBase, _icon, _title);
ZORVAN_RECORD(FItemArticle, detail, summary);
// The list names the inherited _icon and _title as well as the record's own fields.
ZORVAN_RECORD(FHeroItemDescribeDefine, _icon, _title, _article, _articles, parameters);
ZORVAN_RECORD(FCultivateCraftDescribeDefine, _icon, _title, _smallIcon, _article, _obtainWays);
ZORVAN_RECORD(FHeroDescribeDefine, _title, _article, _smallHeadPicture, _mediumHeadPicture, _largeHeadPicture,
              _fullHeadPicture, _stateHeadPicture, _imageIdle, _idleImageScale);
ZORVAN_DESCRIBE(HeroDescribeSourceBranch) {
    ZORVAN_OPTIONAL(_description);
    type.Main("_description");
}
ZORVAN_DESCRIBE(HeroItemDescribeSourceBranch) {
    ZORVAN_OPTIONAL(_description);
    type.Main("_description");
}

void HeroDescribeSourceBranch::OnFieldsRead() {
    const std::string name = AutoFillDescriptionLibrary::GetAssetName(*this);
    // A title from content wins. GetBodyString is only a test here: without a body text for this
    // name, the description stays as it was read.
    if (!_description._title.IsValid() && AutoFillDescriptionLibrary::GetBodyString(name))
        AutoFillDescriptionLibrary::AutoFill(_description, name);
}

} // namespace Zorvan::Game
