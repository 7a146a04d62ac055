#pragma once

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

/// What has happened to the branches of a test, in order: "Wing.edit Wing.construct ".
inline std::string steps;
inline std::string TakeSteps() { return std::exchange(steps, {}); }

/// A branch that writes down the steps of its life, by the name of its class.
template<class Base> class Noting : public Base {
public:
    void Edit() override {
        Note("edit");
        Base::Edit();
    }
    void Construct() override {
        Note("construct");
        Base::Construct();
    }
    void Clear(FProbe* probe) override {
        Note("clear");
        Base::Clear(probe);
    }

protected:
    void Note(const char* what) { steps += std::string(this->GetType().GetName()) + "." + what + " "; }
};

/// A noting branch that also writes down when it is initialised.
template<class Base> class NotingUse : public Noting<Base> {
public:
    void Init(FProbe* probe) override {
        this->Note("init");
        Base::Init(probe);
    }
};

} // namespace Zorvan::Game
