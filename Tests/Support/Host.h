// Host objects for tests: pages that are drawn as text and that break off, and objects that record what they are told.
// Languages, parameter sets, request items and results are those of <HostObjects/...>.
#pragma once
#include <HostObjects/PageImage.h>
#include <ImageServices/Images.h>
#include <ImageStructs/RLEImage.h>
#include <Morphology/inc/IRecognitionRequestProcessor.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <string>
#include <string_view>

// An image in memory, as single characters and checkmarks come. It counts the rows that are fetched and not yet
// released.
class CTestBinaryImage : public Image::CBinaryImage {
public:
	using CBinaryImage::CBinaryImage;

	int openRows = 0;

	const uint32_t* GetRow( int row ) override
	{
		openRows++;
		return CBinaryImage::GetRow( row );
	}
	void ReleaseRow( int ) override { openRows--; }
};

// Rows of characters: a blank or a dot is white, a digit from 1 to 9 a gray of growing darkness, anything else black.
// Rows that are shorter than the longest one end white.
VObj::CPtr<CTestBinaryImage> DrawBinaryImage( std::initializer_list<std::string_view> rows );
VObj::CPtr<CTestBinaryImage> HostImageOf( const CRLEImage& );

// A page drawn in the same way. It can end the delivery early, or fail.
class CTestPageImage : public CPageImage {
public:
	static constexpr int64_t Never = INT64_MAX;

	using CPageImage::CPageImage;
	explicit CTestPageImage( std::initializer_list<std::string_view> rows, int resolution = 300 );

	// After so many bytes or a few more, at the end of a piece.
	int64_t stopsAfter = Never;
	int64_t failsAfter = Never;			// with a CFileException of the name "page"

protected:
	bool GoesOn( int64_t delivered ) override;
};

// Takes a page's rows as they come.
class CRecordingImageCallback : public IRecognizerImageCallback {
public:
	std::string bytes;
	int pieces = 0;

	int GetOptions() override { return 0; }
	void AcceptRows( const void* data, int byteCount ) override
	{
		bytes.append( static_cast<const char*>( data ), byteCount );
		pieces++;
	}
};

// Hears the progress and the tips of a request, and stops it after so many lines.
class CRecordingCallback : public IRecognizerCallback {
public:
	struct CProgress {
		int percent;
		uint32_t itemNumber;
		VObj::CRect line;
	};
	struct CTip {
		int code;
		VObj::CUnicodeString text;
		uint32_t itemNumber;

		friend bool operator==( const CTip&, const CTip& ) = default;
	};

	VObj::CArray<CProgress> progress;
	VObj::CArray<CTip> tips;
	size_t stopsAfter = SIZE_MAX;

	bool OnProgress( int, int percent, uint32_t itemNumber, Image::IRegion* line ) override
	{
		progress.push_back( { percent, itemNumber, line->GetBounds() } );
		return progress.size() < stopsAfter;
	}
	void OnTip( int code, const VObj::CUnicodeString& text, uint32_t itemNumber ) override
		{ tips.push_back( { code, text, itemNumber } ); }
};

// A checkmark field with settable answers. The verdict stands in the members, and the order of its parts in calls.
class CTestCheckmarkField : public ICheckmarkField {
public:
	uint32_t kind = FramedBox;
	bool detectDirt = false;
	VObj::CPtr<IAutoCheckmarkSerializableData> properties;
	VObj::CPtr<Image::IImage> image;

	bool isUncertain = false;
	uint32_t state = Undecided;
	int blackPercentage = UnknownPercentage;
	std::string calls;

	uint32_t GetCheckmarkKind() override { return kind; }
	bool DetectDirt() override { return detectDirt; }
	void SetUncertain( bool value ) override
	{
		isUncertain = value;
		calls += "SetUncertain ";
	}
	void SetState( uint32_t value ) override
	{
		state = value;
		calls += "SetState ";
	}
	void SetBlackPercentage( int value ) override
	{
		blackPercentage = value;
		calls += "SetBlackPercentage ";
	}
	IAutoCheckmarkSerializableData* GetAutoCheckmarkProperties() override { return properties.Ptr(); }
	VObj::CPtr<Image::IImage> GetImage() override { return image; }
};

// Keeps the words that a dictionary request finds.
class CRecordingRequestCallback : public Morphology::IRecognitionRequestCallback {
public:
	VObj::CArray<Morphology::RecognitionResultItem> results;

	void OnResult( const Morphology::RecognitionResultItem& item ) override { results.push_back( item ); }
};
