// A gap of a line between two characters of its words' best readings.
#pragma once

class CContextFragment;
struct ContextPosition;

struct SpaceGap {
	enum TKind { Space, Joined, Doubtful, Settled };

	int Start = 0;
	int End = 0;
	int Expected = 0;							// that the shapes of the two characters leave anyway
	int Kind = Settled;
	CContextFragment* LeftArc = nullptr;		// null beyond the ends of the line
	CContextFragment* RightArc = nullptr;
	int LeftPos = 0;							// in the best reading of the word
	int RightPos = 0;

	int Width() const noexcept { return End - Start; }
	bool IsInsideWord() const noexcept { return LeftArc == RightArc; }
	const ContextPosition& Left() const;
	const ContextPosition& Right() const;
	char16_t LeftCharacter() const;				// 0 beyond the ends of the line
	char16_t RightCharacter() const;
};

// Decides on a gap: whether a space stands there.
void SetSpace( SpaceGap&, bool isSpace );
