#include <Context/ContextFragment.h>
#include <Context/SpaceGap.h>

static const ContextPosition& GetPosition( const CContextFragment* word, int position )
{
	VObj::Verify( word != nullptr && !word->Variants.IsEmpty() );
	return word->Variants.First()->Positions.at( position );
}

const ContextPosition& SpaceGap::Left() const
{
	return GetPosition( LeftArc, LeftPos );
}

const ContextPosition& SpaceGap::Right() const
{
	return GetPosition( RightArc, RightPos );
}

char16_t SpaceGap::LeftCharacter() const
{
	return LeftArc == nullptr ? u'\0' : *Left().Candidates;
}

char16_t SpaceGap::RightCharacter() const
{
	return RightArc == nullptr ? u'\0' : *Right().Candidates;
}

void SetSpace( SpaceGap& gap, bool isSpace )
{
	VObj::Verify( gap.LeftArc != nullptr && gap.RightArc != nullptr );
	if( gap.IsInsideWord() ) {
		const int later = std::max( gap.LeftPos, gap.RightPos );
		uint16_t& flags = gap.LeftArc->Variants.First()->Positions.at( later ).PositionFlags;
		flags = isSpace ? flags | ContextPosition::SpaceBefore : flags & ~ContextPosition::SpaceBefore;
	} else {
		gap.LeftArc->SetSpaceAfter( isSpace );
	}
	gap.Kind = SpaceGap::Settled;
}
