// Cuts the image of a region into its expected text lines and has each one read before the next is fetched from the
// host. A line's image is the line's band with the ink that belongs to the line.
#pragma once
#include <ImageStructs/ConnectedArea.h>
#include <Tavel/Page/ImageReader.h>
#include <Tavel/Page/TextLineDescriptionExt.h>

// Reads the lines as they are cut out.
class ILineRecognizer {
public:
	// The offset is the place of the image on the page. The limits are the rows between the text of the lines above and
	// below. A line that can't be cut out comes as a white column.
	virtual void RecognizeLine( const CRLEImage& lineImage, const CTextLineDescriptionExt& record, VObj::CPoint offset,
		int upperLimit, int lowerLimit, bool hasSolidArea ) = 0;

protected:
	~ILineRecognizer() = default;
};

class CLineExtractor final : public CImageReader {
public:
	// The records have the region's coordinates and stay as they are. The style flags are those of the lines.
	CLineExtractor( const VObj::CArray<CTextLineDescriptionExt>& records, uint32_t styleFlags, ILineRecognizer& );

	// Runs once. Any exception on the way comes out, through the host.
	void ReadImage( IRecognizerImage&, const VObj::CPtr<Image::IRegion>&, int readParameter );

protected:
	void AcceptColorStrip( const VObj::CPtr<CColorImageBody>& ) override;
	void AcceptGrayStrip( const VObj::CPtr<CGrayImageBody>& ) override;
	void AcceptBinaryStrip( const CRLEImage& ) override;

private:
	const VObj::CArray<CTextLineDescriptionExt>& records;
	const uint32_t styleFlags;
	ILineRecognizer& recognizer;
	size_t currentRecord = 0;
	int stripTop = 0;
	VObj::CPoint origin;			// of the region on the page
	int resolution = 0;

	void StartStrip();
	bool TryExtractLine( const CRLEImage& strip );
	void ExtractLines( CRLEImage band, CTextLineDescriptionExt record );
	void RecognizeEmptyLine();
	VObj::CPoint Offset() const;
	bool IsSolid( const CConnectedArea&, int upperLimit, int lowerLimit ) const;
};
