// Turns the binary image of a line or a character into its vector image: cleans it, thins it, follows the skeleton as chains
// and vertices, and repairs what thinning has done to it.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <Vector/VectorImage.h>
#include <VellObjects/Errors.h>

// Thrown instead of a memory exception where the caller can do without the vector image. It lives in static storage: there
// may be no memory left for it.
class CNotEnoughMemoryWhileVectorizingException : public VObj::CException {
public:
	// It is caught, not told.
	VObj::CUnicodeString GetMessageText() const override;
	void Warning() const override;
	void Delete() override {}
};

// As long as such an object lives, lack of memory on this thread becomes that exception.
class CVectorizerMemoryGuard {
public:
	CVectorizerMemoryGuard() noexcept;
	~CVectorizerMemoryGuard();
	CVectorizerMemoryGuard( const CVectorizerMemoryGuard& ) = delete;
	CVectorizerMemoryGuard& operator=( const CVectorizerMemoryGuard& ) = delete;

private:
	const bool previous;
};

class CVectorizer {
public:
	enum TStage { Cleaning = 1, Tracing, Prolonging, Simplifying, Correcting };

	// The size is the height of the letters. The target is empty and being built; finalized, its build is ended.
	CVectorizer( const CRLEImage& source, CVectorImage& target, int size, bool finalizes = true );

	// Later stages are left out. With cleaning alone the vector image stays empty.
	void SetLastStage( TStage stage ) { lastStage = stage; }
	// Runs once. The image that was thinned, without specks, hairs and bubbles, is handed back if it is asked for. After an
	// exception the target is of no use.
	void Vectorize( CRLEImage* cleaned = nullptr );

	// Of the strokes, estimated when the image was cleaned.
	TDistance LineThickness() const { return lineThickness; }

private:
	const CRLEImage source;
	CVectorImage& target;
	const int size;
	const bool finalizes;
	TStage lastStage = Correcting;
	TDistance lineThickness = 0;

	CRLEImage Clean();
	void Trace( const CRLEImage& thinned );
	void ProlongBareEnds( const CRLEImage& cleaned );
	void CorrectDefects();
};
