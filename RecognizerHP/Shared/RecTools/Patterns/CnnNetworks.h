// The networks of the model data: a classifier of graphemes and a chooser of grapheme sets, each a convolutional
// network with the names of its classes. They are stored as objects under their class names.
#pragma once
#include <CnnGrapheme/CnnGrapheme.h>
#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <Graphemes/GraphemeCodes.h>

// What such a network is given. A character image is enlarged or reduced to fit the network's picture, in whose middle
// it stands; how it was shaped and where it stood in its line goes with it as extra numbers, if the network takes any.
struct CCnnInput {
	static constexpr int ExtraCount = 4;

	VObj::CArray<float> Picture;
	float Extras[ExtraCount];

	CCnnInput( const CRLEImage&, const CnnImageInfo&, int height, int width );
};

class CCnnGraphemeClassifier : public ICnnGraphemeClassifier {
public:
	// Empty, to be loaded.
	CCnnGraphemeClassifier() = default;
	// A code for each class of the network; that of "UNKNOWN" for a class that is no grapheme. Classes behind this one are
	// additions, which count only where the filter has them. Codes that don't fit the network are an internal error.
	CCnnGraphemeClassifier( const VObj::CUnicodeString& setName, VObj::CArray<GraphemeCode> codes,
		CConvolutionalNetwork );

	void Classify( const CRLEImage&, const CnnImageInfo&, int maxCount, VObj::CArray<CnnOutput>&,
		const GraphemeSet* filter ) const override;
	VObj::CPtr<ICnnGraphemeSetInfo> GetSetInfo() const override { return setInfo; }
	void Serialize( VObj::CArchive& ) override;

private:
	VObj::CPtr<ICnnGraphemeSetInfo> setInfo;
	VObj::CArray<GraphemeCode> codes;
	CConvolutionalNetwork network;

	bool IsValid() const;
};

class CCnnGraphemeSetsChooser : public ICnnGraphemeSetsChooser {
public:
	// Empty, to be loaded.
	CCnnGraphemeSetsChooser() = default;
	// A name for each class of the network; a wrong number of them is an internal error.
	CCnnGraphemeSetsChooser( VObj::CArray<VObj::CUnicodeString> setNames, CConvolutionalNetwork );

	int ChooseSet( const CRLEImage&, const CnnImageInfo& ) const override;
	int GetSetCount() const override { return static_cast<int>( setNames.size() ); }
	VObj::CUnicodeString GetSetName( int index ) const override { return setNames.at( index ); }
	void Serialize( VObj::CArchive& ) override;

private:
	VObj::CArray<VObj::CUnicodeString> setNames;
	CConvolutionalNetwork network;

	bool IsValid() const;
};
