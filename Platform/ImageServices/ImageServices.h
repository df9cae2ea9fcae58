// The image services of the small host: regions, gray images, and a binariser that compares each pixel with one
// threshold.
#pragma once

namespace Image {

// Enters "Image.Region", "Image.ImageServices", "Image.ImageTransformationServices", "Image.BinarizationParams",
// "Image.AlgorithmClass" and "Image.MainBinarizer" into the object factory.
void RegisterImageServices();
void UnregisterImageServices();

// How the transformation services answer: their callers have a second road for the day when they fail.
enum class TBinarizationAnswer { Image, Nothing, Exception };
void SetBinarizationAnswer( TBinarizationAnswer );

} // namespace Image
