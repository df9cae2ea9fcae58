#pragma once
#include <RecognizerHP/inc/EntryPoints.h>
