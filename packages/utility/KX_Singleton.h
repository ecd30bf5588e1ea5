// Short names for the two kinds of singleton.
#pragma once
#include "packages/utility/ComponentSingleton.h"
#include "packages/utility/Singleton.h"

template <class T>
using KX_Singleton = VelmorGames::Utility::Singleton<T>;
template <class T>
using KX_ComponentSingleton = VelmorGames::Utility::ComponentSingleton<T>;
