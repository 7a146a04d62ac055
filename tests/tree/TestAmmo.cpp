#include "TestAmmo.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(Note, NoteSource);
ZORVAN_FIELDS(Dart, duration, stay, speed, targets);
ZORVAN_FIELDS(Curse, stack);

} // namespace Zorvan::Game
