/*
 * Holds a registry of Java classes and calls their methods by name. The platform or a test fills
 * it with DefineClass and SetActivity, and the game then looks up a class and calls Invoke through
 * JavaObject::Call. One mutex guards the classes, the activity and the id of the main thread,
 * while each thread has its own attachment flag.
 */
#include "engine/platform/Java.h"

#include <mutex>
#include <thread>

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

std::mutex lock;
std::map<std::string, JavaRef> classes;
JavaRef activity;
std::thread::id mainThread;
thread_local bool isAttached = false;

} // namespace

JavaRef JavaObject::MakeProxy(std::string interfaceName) {
    auto proxy = std::make_shared<JavaObject>(std::move(interfaceName));
    proxy->isProxy = true;
    return proxy;
}

JavaObject& JavaObject::Define(std::string method, Method body) {
    methods[std::move(method)] = std::move(body);
    return *this;
}

JavaValue JavaObject::Invoke(const std::string& method, const JavaArray& arguments) const {
    // Proxies are exempt because Java calls them on threads of its own, which need not be attached
    // here.
    if (!isProxy && !Java::IsCurrentThreadAttached()) Fail(method, "is called on a thread that is not attached");
    const auto found = methods.find(method);
    if (found == methods.end()) Fail(method, "does not exist");
    return found->second(arguments);
}

const JavaValue& JavaObject::GetField(const std::string& field) const {
    if (!Java::IsCurrentThreadAttached()) Fail(field, "is read on a thread that is not attached");
    const auto found = fields.find(field);
    if (found == fields.end()) Fail(field, "does not exist");
    return found->second;
}

void JavaObject::Fail(const std::string& member, std::string_view reason) const {
    throw JavaError(Concat(className, ".", member, " ", reason));
}

JavaObject& Java::DefineClass(const std::string& name) {
    std::lock_guard guard(lock);
    // Whichever thread defines a class or sets the activity counts as the main thread from then
    // on, so calling this elsewhere would move that role.
    mainThread = std::this_thread::get_id();
    JavaRef& found = classes[name];
    // A repeated call returns the existing object, so more methods can be added to it.
    if (!found) found = std::make_shared<JavaObject>(name);
    return *found;
}

void Java::SetActivity(JavaRef value) {
    std::lock_guard guard(lock);
    mainThread = std::this_thread::get_id();
    activity = std::move(value);
}

void Java::Reset() {
    std::lock_guard guard(lock);
    classes.clear();
    activity = nullptr;
}

bool Java::IsPresent() {
    std::lock_guard guard(lock);
    return activity || !classes.empty();
}

JavaRef Java::FindClass(const std::string& name) {
    std::lock_guard guard(lock);
    const auto found = classes.find(name);
    // The caller gets a shared reference, which keeps the class alive even after Reset.
    return found == classes.end() ? nullptr : found->second;
}

JavaRef Java::GetClass(const std::string& name) {
    if (JavaRef found = FindClass(name)) return found;
    throw JavaError("there is no Java class " + name);
}

JavaRef Java::GetActivity() {
    std::lock_guard guard(lock);
    return activity;
}

bool Java::AttachCurrentThread() {
    // IsPresent takes the lock itself. The mutex is not recursive, so it must not be held here.
    if (!IsPresent()) return false;
    isAttached = true;
    return true;
}

void Java::DetachCurrentThread() { isAttached = false; }

bool Java::IsCurrentThreadAttached() {
    // An attached thread is recognized by its own flag, without taking the lock.
    if (isAttached) return true;
    std::lock_guard guard(lock);
    return std::this_thread::get_id() == mainThread;
}

} // namespace Zorvan
