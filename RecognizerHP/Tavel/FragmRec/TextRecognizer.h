// Reads the lines of a text one after the other. The last part of a line may wait for the next line, so that a word
// that is broken there is read as a whole.
#pragma once
#include <FragmRec/FragmentHypothesis.h>
#include <FragmRec/NormalHypothesis.h>

class CTextRecognizer {
public:
	// The reader outlives the recogniser.
	CTextRecognizer( CCharacterReader& reader, const CLeftContext& context, bool findsUnderlines ) :
		leftContext( context ), reader( reader ), findsUnderlines( findsUnderlines ) {}
	virtual ~CTextRecognizer() = default;
	CTextRecognizer( const CTextRecognizer& ) = delete;
	CTextRecognizer& operator=( const CTextRecognizer& ) = delete;

	// False when the reading was stopped.
	bool RecognizeFragment( const VObj::CPtr<CVectorLine>&, const CLineFlow& );
	// Reads all that waits.
	void Flush();
	const CLeftContext& LeftContext() const noexcept { return leftContext; }

protected:
	CLeftContext leftContext;

	// Takes the best reading of the parts. False stops the reading: what still waits is dropped.
	virtual bool AddHypothesis( std::unique_ptr<CFragmentHypothesis> ) = 0;

private:
	static constexpr size_t maxParts = 3;		// that are read together

	CCharacterReader& reader;
	const bool findsUnderlines;
	VObj::CArray<CFragmentPart> queue;

	bool NeedsProcessing( const CVectorLine&, bool mayContinuePrevious ) const;
	bool ProcessQueue();
};

// Reads the parts of a hypothesis that changes their images, and keeps their readings. It stops at a part that isn't
// read to its end.
class CSpecialTextRecognizer : public CTextRecognizer {
public:
	using CTextRecognizer::CTextRecognizer;

	VObj::CPointerArray<CNormalHypothesis> Hypotheses;

protected:
	bool AddHypothesis( std::unique_ptr<CFragmentHypothesis> ) override;
};

// Whether the words of a text of the layer may be broken at the end of a line: only a dictionary can tell how they go
// on.
bool ReadsBrokenWords( int layer );
