// Takes the rows of a region of the host's page and hands them on in strips: bands of rows that may overlap, each one
// image.
//
// Rows count from the region's top. The host delivers them in pieces that end anywhere. The reader keeps only rows that
// are still needed, and when a strip is complete, its handler tells what comes next, or ends the reading. What the host
// delivers afterwards is ignored.
//
// The host may deliver runs in any state; those of a strip are sorted and apart, and lie in the row.
#pragma once
#include <Image/inc/IRecognizerImage.h>
#include <ImageStructs/GrayImage.h>
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Memory.h>
#include <algorithm>

class CImageReader : public IRecognizerImageCallback {
public:
	int GetOptions() override { return 0; }
	void AcceptRows( const void* data, int byteCount ) override;

protected:
	struct CStrip {
		int firstKeptRow;			// that this or a later strip needs
		int top;
		int end;

		int Height() const noexcept { return end - top; }
	};

	~CImageReader() = default;

	// The first strip has been set. Returns when the host has delivered all, with what it answers.
	int Read( IRecognizerImage&, Image::IRegion&, int readParameter, int pixelFormat );

	// Each takes one strip, which it may keep, and sets the next one. Without a next one the reading ends.
	virtual void AcceptColorStrip( const VObj::CPtr<CColorImageBody>& ) = 0;
	virtual void AcceptGrayStrip( const VObj::CPtr<CGrayImageBody>& ) = 0;
	virtual void AcceptBinaryStrip( const CRLEImage& ) = 0;
	// The first kept row never moves up.
	void SetNextStrip( const CStrip& );

private:
	// Rows as runs, from the first one that is kept.
	class CRunRows {
	public:
		int firstRow = 0;

		int EndRow() const noexcept { return firstRow + static_cast<int>( rowStarts.size() ) - 1; }
		void Append( CRLERun, int width );
		CRLEImage CopyRows( const CStrip&, int width ) const;
		void DropRowsBefore( int row );

	private:
		VObj::CArray<CRLERun> words;
		VObj::CArray<size_t> rowStarts{ 0 };		// of the complete rows, and of the next one
		bool isSorted = true;						// the next row so far

		void SortNextRow();
	};

	// Rows as pixels: those of a strip, and before them those that only a later strip needs.
	template<class TBody, class TPixel, int pixelSize>
	class CPixelRows {
	public:
		void Start( const CStrip&, int width, int resolution );
		// Takes what it has room for, and moves on in the data.
		void Append( const uint8_t*& data, int64_t& pixelsCount );
		bool IsComplete() const noexcept { return position == body->Size(); }
		const VObj::CPtr<TBody>& Body() const noexcept { return body; }
		// Begins with those of the old rows that the new strip needs.
		void GoOn( const CStrip& previous, const CStrip& next );

	private:
		VObj::CPtr<TBody> body;
		VObj::CArray<TPixel> before;
		int64_t position = 0;				// of the next pixel, from the first one of the body

		void Put( int64_t place, const TPixel* pixels, int64_t count );
	};

	bool isReading = false;
	CStrip strip{};
	int pixelFormat = 0;
	int width = 0;
	CRunRows runRows;
	CPixelRows<CGrayImageBody, uint8_t, 1> grayRows;
	CPixelRows<CColorImageBody, uint32_t, 3> colorRows;
	VObj::IMemoryManager* memoryManager = nullptr;		// that was current when the reading began

	void AcceptRuns( const uint8_t* data, int count );
	template<class TRows, class THandler>
	void AcceptPixels( TRows&, const uint8_t* data, int64_t count, THandler );
	template<class THandler>
	void HandOn( THandler );
};
