// What can happen to the player's session in mid-game: another device takes his place, his account is gone, his
// provider does not know him any more. Whatever the backend says of it comes here, from the first scene to the end.
#pragma once
#include "engine/core/Task.h"

namespace Brisel {
class SessionEvents {
public:
    static void Listen();
    // He has signed in: should another device take his place, or his provider forget him, he is told, once. While he signs
    // in, the title deals with it.
    static void ExpectSessionConflict(bool isExpected);
    // His account is gone, or what the models hold of it is outdated. The title signs him in, or tells him.
    static void BeginAgain();

private:
    static Engine::Task<> OnSessionConflict();  // he has signed in elsewhere: the game says so, and rests
    static Engine::Task<> AskToSignIn();        // his provider does not know him any more
};
}  // namespace Brisel
