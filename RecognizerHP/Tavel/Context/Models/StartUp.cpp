#include <Context/Models/Model.h>
#include <Core/InitializerList.h>

constinit Corvane::CInitializerListNode ModelCounterStep( "model counter", ResetModelCounter, nullptr );
