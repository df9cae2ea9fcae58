// What an owner of objects of many kinds knows of them.
#pragma once

class CDestructableObject {
public:
	virtual ~CDestructableObject() = default;
};
