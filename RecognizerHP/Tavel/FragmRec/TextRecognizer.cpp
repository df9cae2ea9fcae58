/*
 * Queues the parts of lines and reads them in groups, so that a word broken at a line end can be
 * read whole. RecognizeFragment empties the queue as far as needed before a new part joins it.
 * ProcessQueue has the waiting parts read, passes the left context on and hands the best
 * hypothesis to AddHypothesis, whose answer decides whether reading goes on.
 */
#include <Context/ContextEngine.h>
#include <Context/Models/LanguageProcessor.h>
#include <Context/RecognitionContext.h>
#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/DashHypothesis.h>
#include <FragmRec/TextRecognizer.h>
#include <algorithm>

using namespace VObj;

bool ReadsBrokenWords( int layer )
{
	return std::ranges::any_of( CRecognitionContext::Current().Engine.Layer( layer ).Processors,
		[]( const auto& processor ) { return processor->HasDictionary(); } );
}

bool CTextRecognizer::RecognizeFragment( const CPtr<CVectorLine>& line, const CLineFlow& flow )
{
	const int partsCount = static_cast<int>( line->Parts().size() );
	for( int i = 0; i < partsCount; i++ ) {
		const bool isLast = i + 1 == partsCount;
		// Only the first part can continue the line before, and only the last can go on into the
		// next. Parts of the same line are thus never read together.
		const CLineFlow partFlow{ .EndsBlock = isLast && flow.EndsBlock,
			.MayContinuePrevious = i == 0 && flow.MayContinuePrevious, .MayGoOn = isLast && flow.MayGoOn };
		while( NeedsProcessing( *line, partFlow.MayContinuePrevious ) ) {
			if( !ProcessQueue() ) {
				return false;
			}
		}
		CFragmentPart part{ .Line = line, .Part = i, .Reader = &reader, .Flow = partFlow };
		part.Image = line->CalculateBounds( i, part.Origin, part.EndBound );
		queue.push_back( std::move( part ) );
	}
	return true;
}

// Whether the parts that wait must be read before one of the line joins them.
bool CTextRecognizer::NeedsProcessing( const CVectorLine& line, bool mayContinuePrevious ) const
{
	if( queue.empty() ) {
		return false;
	}
	const CFragmentPart& last = queue.back();
	// The line must carry the number of the line that waits, or they don't belong together.
	return !mayContinuePrevious || queue.size() >= maxParts || !last.Flow.MayGoOn || last.Flow.EndsBlock
		|| last.Line->Description().LineNumber != line.Description().CarriedValue
		|| !ReadsBrokenWords( line.AlphabetIndex() );
}

bool CTextRecognizer::ProcessQueue()
{
	CHypothesisBuildContext context{ .LeftContext = leftContext,
		.Parts = std::span( queue ).first( std::min( queue.size(), maxParts ) ), .FindsUnderlines = findsUnderlines };
	BuildFragmentHypotheses( context );
	// At least one part must be covered, or the loops that empty the queue would never end.
	Verify( context.Best != nullptr && context.Best->CoveredParts() > 0 );
	leftContext = context.Best->LeftContextAfter();
	// Context and count are taken before the hypothesis is moved away.
	const int coveredParts = context.Best->CoveredParts();
	const bool goesOn = AddHypothesis( std::move( context.Best ) );
	queue.erase( queue.begin(), goesOn ? queue.begin() + coveredParts : queue.end() );
	return goesOn;
}

void CTextRecognizer::Flush()
{
	while( !queue.empty() && ProcessQueue() ) {
	}
}

bool CSpecialTextRecognizer::AddHypothesis( std::unique_ptr<CFragmentHypothesis> hypothesis )
{
	const size_t firstNew = Hypotheses.size();
	// Asked first, as the hypothesis is given away below.
	const bool isComplete = hypothesis->CoversAllParts();
	if( dynamic_cast<const CEmptyHypothesis*>( hypothesis.get() ) != nullptr ) {
		return true;
	}
	if( auto* const complex = dynamic_cast<CComplexHypothesis*>( hypothesis.get() ) ) {
		std::ranges::move( complex->Hypotheses(), std::back_inserter( Hypotheses ) );
	} else {
		std::unique_ptr<CNormalHypothesis> normal( &dynamic_cast<CNormalHypothesis&>( *hypothesis.release() ) );
		Hypotheses.push_back( std::move( normal ) );
	}
	if( !CRecognitionContext::Current().KeepsAlternatives ) {
		for( size_t i = firstNew; i < Hypotheses.size(); i++ ) {
			Hypotheses[i]->Release();
		}
	}
	return isComplete;
}
